import GroupIcon from "~icons/material-symbols/dashboard-customize-rounded";
import { Ks, KsSwitch } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import type { Group } from "@/modules/device/directory/groups/Group";
import { MembersUnreached } from "@/modules/device/directory/groups/GroupApi";
import { groupOrders } from "@/modules/device/directory/groups/groupOrders";
import { whyNotAll } from "@/modules/device/directory/groups/groupWording";
import { QuickPower } from "@/modules/device/QuickPower";
import { useDevices } from "../loads";
import { usePanelMemory } from "../panelMemory";
import { Line, Name, Tile, Top } from "./Tile";

export const GroupTile = ({ group }: { group: Group }) => {
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const devices = useDevices().data ?? [];
  const [last, remember] = usePanelMemory(({ groupOn }) => groupOn[group.id] ?? false);

  const orders = groupOrders(useServices(), { family: "groups", group, members: devices });
  const { value: on, set: turn } = useCommanded<boolean>(last, {
    ...orders,
    async run(value) {
      const note = () => remember(({ groupOn }) => ({ groupOn: { ...groupOn, [group.id]: value } }));
      try {
        await orders.run(value);
        note();
      } catch (error) {
        const missing = error instanceof MembersUnreached ? error.deviceIds.length : 0;
        // Where only some are missing, the others did it, and must be switched back from here.
        if (missing > 0 && missing < group.deviceIds.length) note();
        throw error;
      }
    },
    failed: (error) => whyNotAll(error, devices, () => S.dvCantReach(group.name)),
  });

  return (
    <Tile tint={on ? Ks.palette.accent : undefined}>
      <Top icon={GroupIcon} color={on ? Ks.palette.accent : "var(--ks-text-lo)"}>
        {mayControl && <KsSwitch semanticLabel={group.name} value={on} onChanged={turn} />}
      </Top>
      <Name>{group.name}</Name>
      <Line>{S.whDevicesCount(group.deviceIds.length)}</Line>
    </Tile>
  );
};
