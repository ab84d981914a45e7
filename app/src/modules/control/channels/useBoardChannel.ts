import { useKnown } from "@/core/live/useKnown";
import { S } from "@/generated/S";
import { setCommand } from "@/modules/device/setCommand";
import { useChannel } from "@/modules/device/useChannel";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { channelKey, valueOf, type Kind } from "../board/BoardApi";
import type { ControlPage } from "../useControlPage";

export interface ChannelProps {
  page: ControlPage;
  number: number;
  name: string;
}

export const useBoardValue = ({ id }: DeviceLite, kind: Kind, number: number) =>
  useKnown({ deviceId: id, type: "TIMESERIES", key: channelKey(kind, number) }, (told) =>
    valueOf(kind, told),
  );

/** A channel that people set. Its messages name the device, because people may be on another page when it answers. */
export const useBoardChannel = ({ id, name }: DeviceLite, kind: "flag" | "dac" | "counter", number: number) =>
  useChannel({
    deviceId: id,
    key: channelKey(kind, number),
    read: (told) => valueOf(kind, told),
    name,
    failed: S.dvCantReach(name),
    command: (value) =>
      kind === "counter"
        ? { call: { method: "setCounter", params: { index: number, value } } }
        : setCommand(kind, number, value),
    // Sent once more, the 0 of a counter would wipe what it has counted since.
    stopsAtZero: kind !== "counter",
    ...(kind === "dac" && { pause: 120 }),
  });
