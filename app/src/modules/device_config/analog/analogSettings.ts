/*
 * Reads a device's analog inputs and outputs as two lists, and turns edited form values back into
 * text and numbers before both are sent in one call.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgStr, decimals, wholes } from "../frame/values";

type Channels = Record<"adc" | "dac", JsonObject[]>;

/**
 * The converted values come after the spread, so they replace the raw ones, while other keys pass
 * through unchanged.
 */
const withScale = (channel: JsonObject) => ({
  ...channel,
  name: cfgStr(channel["name"]),
  unit: cfgStr(channel["unit"]),
  ...decimals(channel, ["min", "max"]),
});

const inputToWire = (input: JsonObject) => ({ ...withScale(input), ...decimals(input, ["threshold"]) });
const outputToWire = (output: JsonObject) => ({ ...withScale(output), ...wholes(output, ["ramp_ms"]) });

const toWire = ({ adc, dac }: Channels): Channels => ({
  adc: adc.map(inputToWire),
  dac: dac.map(outputToWire),
});

/**
 * Reading and writing must name the same "adc_dac" section.
 */
export const analogSettings = {
  read: async (rpc: ConfigRpc): Promise<Channels> => {
    const { adc, dac } = await rpc.getObject("adc_dac");
    return { adc: withIds(read.objects(adc)), dac: withIds(read.objects(dac)) };
  },
  write: (rpc: ConfigRpc, channels: Channels) => rpc.set("adc_dac", toWire(channels)),
};
