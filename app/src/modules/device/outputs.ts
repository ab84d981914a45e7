import { isObject, type OrvantaClient } from "@kestrin/client";
import { callDevice } from "@/utils/services/device/callDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import type { ListedDevice } from "./directory/ListedDevice";

/** @public One thing that a device can switch. */
export interface Output {
  readonly deviceId: string;
  readonly capabilities: DeviceCapabilities;
  /** Counted from 1, whatever the device itself counts from. */
  readonly channel: number;
}

export const outputCount = ({ capabilities }: Pick<ListedDevice, "capabilities">): number =>
  Math.max(0, capabilities?.output_num ?? 0);

/** Devices report 1 and 0, some firmware true and false. */
export const isOn = (value: unknown): boolean => {
  const text = String(value).trim().toLowerCase();
  return text === "true" || Boolean(Number(text));
};

/** Asks the device itself for the position of each output. */
export const readOutputs = async (
  client: OrvantaClient,
  deviceId: string,
  { io_map: { out_base } }: DeviceCapabilities,
  timeout = 8000,
): Promise<{ channel: number; on: boolean }[]> => {
  const call = { method: "getAllOutputs", timeout, refusedBy: "usual" } as const;
  const reply = await callDevice(client, deviceId, call);
  const values = isObject(reply) && Array.isArray(reply["values"]) ? reply["values"].filter(isObject) : [];
  return values.map(({ id, value }) => {
    const index = Math.trunc(Number(id ?? out_base));
    return { channel: (Number.isFinite(index) ? index : out_base) - out_base + 1, on: isOn(value) };
  });
};

/** Fails, too, when the device answers that it won't. */
export const switchOutput = async (
  client: OrvantaClient,
  { deviceId, capabilities, channel }: Output,
  on: boolean,
  timeout = 5000,
): Promise<void> => {
  const call = DeviceCapabilities.outputCall(capabilities, channel, on);
  await callDevice(client, deviceId, { ...call, timeout, refusedBy: "usual" });
};
