import { inTime } from "@kestrin/client";
import { ksConfirm } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import { isDeviceNo } from "@/utils/services/failure/failureOf";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { readOutputs, type Output } from "./outputs";

/**
 * The names and marks of several devices; undefined when nobody can tell now. A tap on a switch isn't kept waiting for
 * long, least of all one that turns something off: what was known of the marks will do for that.
 */
export const marksOf = (store: Pick<ChannelNamesStore, "load">, deviceIds: readonly string[], on = true) =>
  inTime(store.load(deviceIds, on), on ? 3000 : 1000).catch(() => undefined);

/** @public What the company calls the device's channels; undefined when nobody can tell now. */
export const namesOf = async (store: Pick<ChannelNamesStore, "load">, deviceId: string, on?: boolean) =>
  (await marksOf(store, [deviceId], on))?.get(deviceId);

type Place = Omit<Output, "deviceId">;
type Names = readonly ChannelName[] | undefined;

/** The company's names and marks stand under "do", too, where the device calls its outputs otherwise. */
const keysOf = ({ capabilities, channel }: Place) => [
  `do${channel}`,
  DeviceCapabilities.outputKey(capabilities, channel),
];

/** @public Whether the company wants people to be asked before they switch it. */
export const isMarked = (output: Place, names: Names) => keysOf(output).some((key) => asksFirst(key, names));

/** @public What the company calls it; else what its device does. */
export const outputName = (
  output: Place,
  names: Names,
  ofDevice?: string,
  standard = S.ctOutputN(output.channel),
) => channelNameFor(keysOf(output), names, ofDevice, standard);

/** @public What a switch in a list may do, asks and sends. */
export const QuickPower = {
  /** Null when the device has another number of outputs. Fails when it doesn't answer: it may have one all the same. */
  async read(
    services: Pick<Services, "client" | "live">,
    deviceId: string,
    capabilities = DeviceCapabilities.standard,
  ): Promise<Output | null> {
    const [only, ...others] = await readOutputs(services, deviceId, capabilities, 4000);
    return only && others.length === 0 ? { deviceId, capabilities, channel: only.channel } : null;
  },

  /** One answer that was lost must not cost people their switch. A device that refuses has none to tell of. */
  askAgainAfter: (error: unknown) => (error && !isDeviceNo(error) ? 60_000 : false),

  /** Asks people where the company wants it so or nobody can tell whether it does, and for a reason of the caller's. */
  async confirm(
    store: Pick<ChannelNamesStore, "load">,
    output: Output,
    on: boolean,
    name?: string,
    ask = ksConfirm,
    why?: string,
  ) {
    const names = await namesOf(store, output.deviceId, on);
    const message = !names ? S.chConfirmUnsure : isMarked(output, names) ? S.chConfirmBody : why;
    if (!message) return true;
    const called = outputName(output, names, name);
    return ask({
      title: on ? S.chConfirmOn(called) : S.chConfirmOff(called),
      message,
      confirmLabel: S.yes,
    });
  },
};
