import { useKnown } from "@/core/live/useKnown";
import type { DeviceCommand } from "@/modules/device/commandDevice";
import { LanKind } from "@/modules/device/lan/lanCommands";
import { useChannel } from "@/modules/device/useChannel";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { channelKey, valueOf, type Kind } from "../board/BoardApi";

const commands: Readonly<
  Record<"flag" | "dac" | "counter", (index: number, value: number) => DeviceCommand>
> = {
  flag: (index, value) => ({
    call: { method: "setFlag", params: { index, value } },
    local: { kind: LanKind.flag, index: index - 1, mode: value },
  }),
  dac: (index, value) => ({
    call: { method: "setDac", params: { index, value } },
    local: { kind: LanKind.level, index: index - 1, value },
  }),
  counter: (index, value) => ({ call: { method: "setCounter", params: { index, value } } }),
};

export const useBoardValue = ({ id }: DeviceLite, kind: Kind, number: number) =>
  useKnown({ deviceId: id, type: "TIMESERIES", key: channelKey(kind, number) }, (told) =>
    valueOf(kind, told),
  );

/** A channel that people set, in the name of its device: they may be elsewhere when it answers. */
export const useBoardChannel = ({ id, name }: DeviceLite, kind: keyof typeof commands, number: number) =>
  useChannel({
    deviceId: id,
    key: channelKey(kind, number),
    read: (told) => valueOf(kind, told),
    name,
    command: (value) => commands[kind](number, value),
    // Sent once more, the 0 of a counter would wipe what it has counted since.
    stopsAtZero: kind !== "counter",
    ...(kind === "dac" && { pause: 120 }),
  });
