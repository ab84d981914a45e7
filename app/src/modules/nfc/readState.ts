/*
 * Finds out whether an output or flag is on, so that a toggle can be sent as a plain on or off.
 * The platform is asked first, and after a failure that isn't final the local network is tried. If
 * that doesn't know the channel either, the first error is thrown, so the caller judges the
 * platform's failure.
 */
import { inTime, isObject, timeout } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import * as read from "@/utils/read";
import { callDevice, isFinal } from "@/utils/services/device/callDevice";
import type { NfcStep } from "./NfcStep";

type Needs = Parameters<typeof LanControlService.instance>[0] & Pick<Services, "cloudStatus">;

/** Accepts a state in every format that the firmware uses. */
export const isRaised = (value: unknown): boolean => {
  // Unwraps nested values too, such as `{ value: { value: 1 } }`.
  if (isObject(value)) return isRaised(value["value"]);
  // "ON", " true " and "+05" count as on; "off", "0", "00" and "0.5" don't.
  if (typeof value === "string") return /^(true|on|[+-]?0*[1-9]\d*)$/i.test(value.trim());
  return value === true || Boolean(read.whole(value));
};

const askPlatform = async (
  { client }: Needs,
  deviceId: string,
  { kind, number }: NfcStep,
  capabilities: DeviceCapabilities,
) => {
  if (kind === "flag")
    return isRaised(await callDevice(client, deviceId, { method: `getFlag${number}`, refusedBy: "tag" }));

  const { out_rpc, out_base } = capabilities.io_map;
  if (out_rpc === "setOutput") {
    const { values } = read.object(
      await callDevice(client, deviceId, { method: "getAllOutputs", refusedBy: "tag" }),
    );
    // The list counts from `out_base`: output 1 has id 0 if the base is 0, and id 1 if it is 1.
    const output = read.objects(values).find(({ id }) => read.whole(id) === number + out_base - 1);
    // A missing output leads to the error below. Taking it for off would make a toggle switch on
    // something that may be on already.
    if (output) return isRaised(output["value"]);
  } else {
    const key = DeviceCapabilities.outputKey(capabilities, number);
    const device = { entityType: "DEVICE", id: deviceId } as const;
    const latest = await inTime(client.getAttributeService().getLatestTimeseries(device, [key]), 8000);
    const value = latest.find((entry) => entry.key === key)?.value;
    // Compared with null, because 0 and false are valid states.
    if (value != null) return isRaised(read.asText(value));
  }
  throw new Error("The output has no state");
};

/**
 * Whether the output or flag of a toggle is on now, according to the platform or the device in the local network.
 * Throws if neither can tell.
 */
export const readState = async (
  needs: Needs,
  deviceId: string,
  step: NfcStep,
  capabilities: DeviceCapabilities | undefined,
): Promise<boolean> => {
  try {
    // Thrown inside the `try`, so that an unknown numbering or an absent platform takes the same
    // way to the local network as a failed request.
    if (!capabilities || !needs.cloudStatus.isPlatformThere) throw timeout();
    return await askPlatform(needs, deviceId, step, capabilities);
  } catch (error) {
    const state = isFinal(error) ? undefined : await LanControlService.instance(needs).state(deviceId);
    const channels = step.kind === "flag" ? state?.flags : state?.out;
    // `i` counts from 0, so step number 1 is channel 0.
    const channel = channels?.find(({ i }) => i === step.number - 1);
    if (!channel) throw error;
    return channel.v !== 0;
  }
};
