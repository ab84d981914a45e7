import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import type { DeviceLite } from "../brand/DeviceLite";

/** A device, with its switching state if that is known. */
export interface WidgetDevice extends DeviceLite {
  readonly on?: boolean;
}

export interface WidgetContent {
  readonly favourites: readonly (Pick<WidgetDevice, "id" | "name" | "on"> & { readonly state: string })[];
  readonly summary: string;
}

export const mostOnHomeScreen = 4;

const summaryOf = (devices: readonly WidgetDevice[]) => {
  const offline = devices.filter(({ active }) => !active).length;
  if (devices.length === 0) return S.glEmpty;
  if (offline > 0) return S.glOfflineCount(offline);
  return devices.every(({ on }) => on === false) ? S.glAllOff : "";
};

const stateOf = ({ active, on }: WidgetDevice) => {
  if (!active) return S.dvOffline;
  return on === undefined ? "" : on ? S.lnOn : S.lnOff;
};

/** It stays on the home screen for days, so it contains its time. */
export const widgetContent = (devices: readonly WidgetDevice[], knownAt?: number): WidgetContent => ({
  favourites: devices
    .slice(0, mostOnHomeScreen)
    // One that doesn't answer is neither on nor off.
    .map((device) => ({
      id: device.id,
      name: device.name,
      on: device.active && device.on === true,
      state: stateOf(device),
    })),
  summary: [
    summaryOf(devices),
    knownAt !== undefined && devices.length > 0 && dateText(knownAt, "day", "time24"),
  ]
    .filter(Boolean)
    .join(" · "),
});
