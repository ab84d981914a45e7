import GroupIcon from "~icons/material-symbols/dashboard-customize-rounded";
import { Ks, KsSwitch } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { confirmGroup } from "@/modules/device/directory/groups/confirmGroup";
import { Group } from "@/modules/device/directory/groups/Group";
import { GroupApi } from "@/modules/device/directory/groups/GroupApi";
import { QuickPower } from "@/modules/device/QuickPower";
import { usePanelMemory } from "../panelMemory";
import { Line, Name, Tile, Top } from "./Tile";

export const GroupTile = ({ group }: { group: Group }) => {
  const { backend, channelNames } = useServices();
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const [on, remember] = usePanelMemory(({ groupOn }) => groupOn[group.id] ?? false);
  const show = (value: boolean) =>
    remember(({ groupOn }) => ({ groupOn: { ...groupOn, [group.id]: value } }));
  const control = useAction<boolean>({
    confirm: (value) => confirmGroup(channelNames, group, value),
    atOnce(value) {
      show(value);
      return { keep: () => undefined, undo: () => show(!value) };
    },
    run: (value) => GroupApi.control(backend, "groups", group.id, Group.valueFor(group, value)),
    failed: () => S.dvCantReach(group.name),
  });

  return (
    <Tile tint={on ? Ks.palette.accent : undefined}>
      <Top icon={GroupIcon} color={on ? Ks.palette.accent : "var(--ks-text-lo)"}>
        {mayControl && (
          <KsSwitch
            semanticLabel={group.name}
            value={on}
            onChanged={control.isBusy() ? undefined : (value) => void control.run(value)}
          />
        )}
      </Top>
      <Name>{group.name}</Name>
      <Line>{S.whDevicesCount(group.deviceIds.length)}</Line>
    </Tile>
  );
};
