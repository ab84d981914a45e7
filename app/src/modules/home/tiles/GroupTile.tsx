import GroupIcon from "~icons/material-symbols/dashboard-customize-rounded";
import { Ks, KsSwitch } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import { confirmGroup } from "@/modules/device/directory/groups/confirmGroup";
import { Group } from "@/modules/device/directory/groups/Group";
import { GroupApi, MembersUnreached } from "@/modules/device/directory/groups/GroupApi";
import { whyNotAll } from "@/modules/device/directory/groups/groupWording";
import { QuickPower } from "@/modules/device/QuickPower";
import { useDevices } from "../loads";
import { usePanelMemory } from "../panelMemory";
import { Line, Name, Tile, Top } from "./Tile";

export const GroupTile = ({ group }: { group: Group }) => {
  const { backend, channelNames } = useServices();
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const devices = useDevices().data ?? [];
  const [last, remember] = usePanelMemory(({ groupOn }) => groupOn[group.id] ?? false);

  const send = async (value: boolean) => {
    const note = (now: boolean) => remember(({ groupOn }) => ({ groupOn: { ...groupOn, [group.id]: now } }));
    note(value);
    try {
      await GroupApi.control(backend, "groups", group.id, Group.valueFor(group, value));
    } catch (error) {
      const missing = error instanceof MembersUnreached ? error.deviceIds.length : 0;
      // Where only some are missing, the others did it, and must be switched back from here.
      if (missing === 0 || missing >= group.deviceIds.length) note(!value);
      throw error;
    }
  };
  const { value: on, set: turn } = useCommanded(last, {
    command: (value) => ({ to: group.deviceIds, stops: !value, name: group.name }),
    confirm: (value) => confirmGroup(channelNames, group, value),
    run: send,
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
