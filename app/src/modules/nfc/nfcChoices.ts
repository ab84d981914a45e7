/*
 * Lists the actions that can be put on a tag for one device. `loadNfcChoices` gathers the
 * capabilities, the device's configuration and the channel names; `buildNfcChoices` turns them
 * into labelled steps without any request. Outputs come first, then flags, then codes, and the
 * page preselects the first entry.
 */
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { namesOf, outputName } from "@/modules/device/QuickPower";
import * as read from "@/utils/read";
import type { ChannelName } from "@/utils/services/brand/channelNames";
import { callDevice } from "@/utils/services/device/callDevice";
import { nfcLabel, type NfcKind, type NfcStep } from "./NfcStep";
import type { RunNeeds } from "./runAction";

export interface NfcChoice {
  readonly step: NfcStep;
  readonly label: string;
}

const mostChannels = 12;
const codes = 6;

/**
 * Numbers from 1, at most twelve: 3 gives 1, 2, 3 and 20 gives 1 to 12. This stays within the 64
 * that `NfcStep.of` accepts.
 */
const upTo = (count: number) => Array.from({ length: Math.min(count, mostChannels) }, (_, at) => at + 1);

/**
 * Toggle, on and off for each number, so a count of 2 gives six steps.
 */
const switchings = (kind: NfcKind, count: number): NfcStep[] =>
  upTo(count).flatMap((number) => ([undefined, 1, 0] as const).map((value) => ({ kind, number, value })));

/**
 * The capability only tells whether codes can be sent, not how many, so 1 to 6 are offered.
 */
const sendings = (kind: NfcKind, isFitted = false): NfcStep[] =>
  upTo(isFitted ? codes : 0).map((number) => ({ kind, number }));

/** `config` is the device's reply to "devConfig", where it gave one. */
export const buildNfcChoices = (
  capabilities: DeviceCapabilities,
  config: unknown,
  names: readonly ChannelName[] | undefined,
): NfcChoice[] => {
  // If the configuration has no counts, the outputs come from the capabilities and no flags are
  // offered. With `output_num` 4 that makes twelve output steps.
  const { num_outputs, num_vflags } = read.object(config);
  // The empty fallback makes `nfcLabel` use the number for an unnamed output. Flags and codes
  // ignore the name.
  const nameOf = (channel: number) => outputName({ capabilities, channel }, names, undefined, "");
  return [
    ...switchings("output", read.whole(num_outputs) ?? capabilities.output_num ?? 0),
    ...switchings("flag", read.whole(num_vflags) ?? 0),
    ...sendings("ir", capabilities.ir_enable),
    ...sendings("rf", capabilities.rf_enable),
  ].map((step) => ({ step, label: nfcLabel(step, nameOf(step.number)) }));
};

/** A device that doesn't answer still offers the outputs that it reported earlier. */
export const loadNfcChoices = async (needs: RunNeeds, deviceId: string) => {
  const capabilities = (await DeviceCapsStore.instance(needs).load(deviceId)) ?? DeviceCapabilities.standard;
  // Devices with another output call aren't asked and give false here. A failed request gives
  // undefined, so neither case prevents the list.
  const [config, names] = await Promise.all([
    capabilities.io_map.out_rpc === "setOutput" &&
      callDevice(needs.client, deviceId, {
        method: "devConfig",
        params: { action: "get" },
        refusedBy: "usual",
      }).catch(() => undefined),
    namesOf(needs.channelNames, deviceId),
  ]);
  return buildNfcChoices(capabilities, config, names);
};
