/*
 * Works out from a tile's design which device values it must subscribe to. The tile's own binding
 * and those in its options each give their channel and the device's presence, and the own binding
 * adds what its kind of tile needs. Duplicates may remain, as AppLive.follow merges them by type,
 * device and key.
 */
import * as read from "@/utils/read";
import type { LiveKey } from "@/utils/services/live/LiveValues";
import { AppBinding, isDeviceRef } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";

type Key = Omit<LiveKey, "deviceId">;

const timeseries = (...keys: string[]) => keys.map((key): Key => ({ type: "TIMESERIES", key }));
const attributes = (...keys: string[]) => keys.map((key): Key => ({ type: "ATTRIBUTES", key }));
const both = (...keys: string[]) => [...timeseries(...keys), ...attributes(...keys)];

/**
 * Without these, AppLive would take the device for online, as it does with an unknown one.
 */
const presence = attributes("active", "lastActivityTime");

const keysOfKind = new Map([
  ["gpsmap", timeseries("latitude", "longitude", "speed", "heading")],
  ["gpsstatus", timeseries("latitude", "longitude", "speed", "gps_sats")],
  [
    "health",
    [
      ...timeseries("rssi", "wifi_rssi", "uptime", "uptime_s"),
      ...both("ip", "fw_version", "model", "device_info"),
    ],
  ],
]);

/** What a tile reads of its device besides its channel and whether the device is online. */
export const extraKeysOf = ({ type }: AppWidget): readonly Key[] => keysOfKind.get(type) ?? [];

/** The tile's own binding, and all that its options name. */
export const bindingsOf = ({ bind, opts }: AppWidget): AppBinding[] => {
  const { series, rows, pins, positionChannel, currentChannel, currentDeviceId } = opts;
  const named = [
    ...read.objects(series),
    ...read.objects(rows),
    ...read.objects(pins).map((pin) => pin["bind"]),
    positionChannel && { deviceId: bind.deviceId, channel: positionChannel },
    currentChannel && { deviceId: read.text(currentDeviceId) ?? bind.deviceId, channel: currentChannel },
  ];
  // The own binding is passed on as the same object, not parsed anew, because followedKeys
  // recognises it by identity.
  return [bind, ...named.filter(Boolean).map((binding) => AppBinding.fromJson(binding))];
};

export const followedKeys = (widget: AppWidget): LiveKey[] =>
  bindingsOf(widget).flatMap((binding) => {
    const { deviceId, channel, source, rpc } = binding;
    if (!isDeviceRef(deviceId)) return [];
    // A wish is stored as a reading, even if the device reports the value as an attribute.
    const ofSource = source !== "attribute" ? timeseries : rpc === undefined ? attributes : both;
    // Channel "mode" of source "attribute" gives one attribute key, and with an rpc a timeseries
    // key as well. A binding without a channel still follows presence.
    const own = channel === undefined ? [] : ofSource(channel);
    const extra = binding === widget.bind ? extraKeysOf(widget) : [];
    return [...own, ...presence, ...extra].map(({ type, key }) => ({ deviceId, type, key }));
  });
