/*
 * Shows a group of devices as one switch. The members' descriptions are loaded first, their states
 * are then counted, and `useGroupPower` turns the count and the orders into one state with a
 * setter. Viewers who may not control still see by the colour whether the group is on.
 */
import GroupIcon from "~icons/material-symbols/dashboard-customize-rounded";
import { Ks, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { fetchDescriptions } from "@/modules/device/directory/descriptions";
import type { Group } from "@/modules/device/directory/groups/Group";
import { groupOrders } from "@/modules/device/directory/groups/groupOrders";
import { whyNotAll } from "@/modules/device/directory/groups/groupWording";
import { useGroupPower, useMemberStates } from "@/modules/device/directory/groups/useGroupControl";
import { homeKey, useDevices } from "../loads";
import { Line, Name, Tile, Top } from "./Tile";

export const GroupTile = ({ group }: { group: Group }) => {
  const services = useServices();
  const mayControl = whoMayControl(useViewer());
  const devices = useDevices().data ?? [];
  // The ids are part of the key, so a group whose members change loads their descriptions anew.
  const { data: members } = useLoad({
    key: homeKey("devices", "together", ...group.deviceIds),
    load: async () =>
      Array.from(await fetchDescriptions(services, group.deviceIds), ([id, described]) => ({
        ...described,
        id,
        name: id,
      })),
  });
  const { on: count } = useMemberStates(group, members ?? []);
  // Until the descriptions are there, the count is that of an empty list. Passing undefined
  // instead keeps it from being read as a group with nothing on.
  const power = useGroupPower(members && count, {
    ...groupOrders(services, { family: "groups", group, members: devices }),
    failed: (error) => whyNotAll(error, devices, () => S.dvCantReach(group.name)),
  });
  const on = power.isOn;

  return (
    <Tile tint={on ? Ks.palette.accent : undefined}>
      <Top icon={GroupIcon} color={on ? Ks.palette.accent : "var(--ks-text-lo)"}>
        {mayControl && <KsSwitch semanticLabel={group.name} value={on} onChanged={power.set} />}
      </Top>
      <Name>{group.name}</Name>
      <Line>{power.state === "asked" ? S.appUpChecking : S.whDevicesCount(group.deviceIds.length)}</Line>
    </Tile>
  );
};
