import type { Services } from "@/core/context/services";
import * as read from "@/utils/read";
import { callDevice } from "@/utils/services/device/callDevice";
import type { LiveValues } from "@/utils/services/live/LiveValues";
import { thing, type Thing } from "@/utils/services/device/thing";
import { DeviceCapabilities } from "./DeviceCapabilities";
import type { ListedDevice } from "./directory/ListedDevice";

/** @public One thing that a device can switch. */
export interface Output {
  readonly deviceId: string;
  readonly capabilities: DeviceCapabilities;
  /** Counted from 1, whatever the device itself counts from. */
  readonly channel: number;
}

/** @public Its key in the queue of commands, which all views of it share. */
export const thingOf = ({ deviceId, capabilities, channel }: Output): Thing =>
  thing(deviceId, DeviceCapabilities.outputKey(capabilities, channel));

/** @public */
export const outputCount = ({ capabilities }: Pick<ListedDevice, "capabilities">): number =>
  Math.max(0, capabilities?.output_num ?? 0);

/** The keys under which the outputs report. */
export const outputKeys = ({
  capabilities = DeviceCapabilities.standard,
}: Pick<ListedDevice, "capabilities">): string[] =>
  Array.from({ length: outputCount({ capabilities }) }, (_, place) =>
    DeviceCapabilities.outputKey(capabilities, place + 1),
  );

export interface Position {
  readonly channel: number;
  /** Undefined where the device gave no position for it. */
  readonly on: boolean | undefined;
}

/**
 * @public Asks the device itself for the position of each output, and shares it with every view. Fails if the device
 * doesn't tell.
 */
export const readOutputs = async (
  { client, live }: Pick<Services, "client" | "live">,
  deviceId: string,
  capabilities: DeviceCapabilities,
  timeout = 8000,
): Promise<Position[]> => {
  const { out_base } = capabilities.io_map;
  const call = { method: "getAllOutputs", timeout, refusedBy: "usual" } as const;
  const { values } = read.object(await callDevice(client, deviceId, call));
  if (!Array.isArray(values)) throw new Error("The reply has no outputs");
  const positions = read.objects(values).map(({ id, value }) => {
    const index = Math.trunc(Number(id ?? out_base));
    return { channel: (Number.isFinite(index) ? index : out_base) - out_base + 1, on: read.onOff(value) };
  });
  tellPositions(live, deviceId, capabilities, positions);
  return positions;
};

/** Shares the positions that the device itself has told with every view. */
export const tellPositions = (
  live: Pick<LiveValues, "answer">,
  deviceId: string,
  capabilities: DeviceCapabilities,
  positions: readonly Position[],
) => {
  for (const { channel, on } of positions)
    if (on !== undefined)
      live.answer(deviceId, DeviceCapabilities.outputKey(capabilities, channel), on ? "1" : "0");
};
