import { inTime } from "@kestrin/client";
import { ksConfirm } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import { isDeviceNo } from "@/utils/services/failure/failureOf";
import { whileExpected } from "@/utils/whileExpected";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { readOutputs, type Output } from "./outputs";

/**
 * The channel names of several devices, with their "ask first" marks; undefined if they don't load in time. A tap on
 * a switch must not wait long, least of all one that turns something off, for which older marks are good enough.
 */
export const marksOf = (store: Pick<ChannelNamesStore, "load">, deviceIds: readonly string[], on = true) =>
  inTime(store.load(deviceIds, on), on ? 3000 : 1000).catch(() => undefined);

/** @public The company's names for the device's channels; undefined if they can't be loaded now. */
export const namesOf = async (store: Pick<ChannelNamesStore, "load">, deviceId: string, on?: boolean) =>
  (await marksOf(store, [deviceId], on))?.get(deviceId);

type Place = Omit<Output, "deviceId">;
type Names = readonly ChannelName[] | undefined;

/** The company's names and marks may be stored under "do" even if the device uses another key for its outputs. */
const keysOf = ({ capabilities, channel }: Place) => [
  `do${channel}`,
  DeviceCapabilities.outputKey(capabilities, channel),
];

/** @public Whether the company wants people to be asked before they switch it. */
export const isMarked = (output: Place, names: Names) => keysOf(output).some((key) => asksFirst(key, names));

/** @public Why people are asked before they switch something: it is marked, or nobody can tell. */
export const whyAsked = (names: unknown, isMarked: boolean) =>
  names === undefined ? S.chConfirmUnsure : isMarked ? S.chConfirmBody : undefined;

/** @public The company's name for it, otherwise the device's. */
export const outputName = (
  output: Place,
  names: Names,
  ofDevice?: string,
  standard = S.ctOutputN(output.channel),
) => channelNameFor(keysOf(output), names, ofDevice, standard);

/** @public The single switch that a device has in a list. */
export const QuickPower = {
  /** Null if the device has none or several outputs. Fails if it doesn't answer, because it may have one. */
  async read(
    services: Pick<Services, "client" | "live">,
    deviceId: string,
    capabilities = DeviceCapabilities.standard,
  ): Promise<Output | null> {
    const [only, ...others] = await readOutputs(services, deviceId, capabilities, 4000);
    return only && others.length === 0 ? { deviceId, capabilities, channel: only.channel } : null;
  },

  /** Asks again after a lost answer, which must not cost people their switch. A device that refuses has no outputs. */
  askAgainAfter: (error: unknown) => (error && !isDeviceNo(error) ? 60_000 : false),

  /**
   * Asks for confirmation if the company wants that, if its marks are unknown, or if the caller gives a reason
   * (`why`).
   */
  async confirm(
    store: Pick<ChannelNamesStore, "load">,
    output: Output,
    on: boolean,
    name?: string,
    ask = ksConfirm,
    why?: string,
  ) {
    const names = await whileExpected(namesOf(store, output.deviceId, on));
    const message = whyAsked(names, isMarked(output, names)) ?? why;
    if (!message) return true;
    const called = outputName(output, names, name);
    return ask({
      title: on ? S.chConfirmOn(called) : S.chConfirmOff(called),
      message,
      confirmLabel: S.yes,
    });
  },
};
