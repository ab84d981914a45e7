/*
 * Switches one output of a device and checks the answer.
 */
import type { OrvantaClient } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import type { Output } from "@/modules/device/outputs";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";

/** Done only when the device says "success" in so many words. */
export async function switchPump(
  client: OrvantaClient,
  { deviceId, capabilities, channel }: Output,
  on: boolean,
) {
  const call = DeviceCapabilities.outputCall(capabilities, channel, on);
  // The reply is judged here: a missing or different status throws a refusal that carries the
  // whole reply. Errors from the call itself pass through to the caller.
  const reply = read.object(await callDevice(client, deviceId, { ...call, timeout: 8000, refusedBy: null }));
  if (reply["status"] !== "success") throw new DeviceRefusal(reply);
}
