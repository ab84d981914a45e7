/*
 * Collects the devices that the tiles are bound to, lists each once by name with its live
 * presence, and opens the one that is tapped. Dismissing the list leads nowhere.
 */
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { KsIconChip } from "@/config/themes";
import { useLive } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { Presence } from "@/modules/device/directory/Presence";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import * as read from "@/utils/read";
import { byName } from "@/utils/services/brand/DeviceLite";
import { pickOne } from "@/widgets/pick/PickSheet";
import { isDeviceRef } from "../../design/AppBinding";
import type { AppZone } from "../../design/AppZone";
import { bindingsOf } from "../../live/followedKeys";

const devicesOf = (zones: readonly AppZone[]) => {
  const names = new Map<string, string | undefined>();
  // The first name that is known wins, and a later binding can fill a gap: undefined, "Pump",
  // "Pump 2" ends as "Pump". References that fail `isDeviceRef` are left out.
  for (const { deviceId, deviceName } of zones.flatMap(({ widgets }) => widgets.flatMap(bindingsOf)))
    if (isDeviceRef(deviceId)) names.set(deviceId, names.get(deviceId) ?? deviceName);
  // A device that no binding names still gets a row, under a general word.
  return [...names].map(([id, name = S.ctDevice]) => ({ id, name })).toSorted(byName);
};

/**
 * A component of its own, so that each row can use hooks and follow its own device.
 */
const LivePresence = ({ deviceId }: { deviceId: string }) => {
  const online = read.onOff(useLive(deviceId, "ATTRIBUTES", "active")?.value);
  const lastActivity = read.numeric(useLive(deviceId, "ATTRIBUTES", "lastActivityTime")?.value);
  // Draws nothing until the state is known; false is a known state and does show.
  return online !== undefined && <Presence online={online} lastActivity={lastActivity} />;
};

/** The devices behind the tiles, and whether they are online. A tap opens one. */
export const showBoundDevices = async (zones: readonly AppZone[]) => {
  const device = await pickOne({
    title: S.avBoundDevices,
    searchLabel: S.dvSearch,
    emptyTitle: S.avNoDevice,
    choices: devicesOf(zones),
    leading: () => <KsIconChip icon={DeviceIcon} size={38} />,
    trailing: ({ id }) => <LivePresence deviceId={id} />,
  });
  if (device) navigateTo(pathTo("/devices/device/:id", { id: device.id }));
};
