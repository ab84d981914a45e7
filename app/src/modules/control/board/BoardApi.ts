import { isObject, type JsonObject } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { readOutputs } from "@/modules/device/outputs";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { callDevice } from "@/utils/services/device/callDevice";

/** For requests to the device of the page. */
export interface DeviceLink {
  readonly id: string;
  /** Fails if the device refuses or doesn't answer. */
  readonly rpc: (method: string, params?: JsonObject, free?: true) => Promise<unknown>;
}

export type Rpc = Pick<DeviceLink, "rpc">;

export type Kind = "output" | "input" | "adc" | "counter" | "flag" | "dac";

/** How many channels of each kind a board has. */
export type Counts = Readonly<Record<Kind, number>>;

/** A number or its text, to the nearest whole one. */
export const rounded = (value: unknown): number | undefined => {
  const number = read.numeric(value);
  return number === undefined ? undefined : Math.round(number);
};

/** 1 for on, 0 for off. */
const position = (value: unknown) => {
  const on = read.onOff(value);
  return on === undefined ? undefined : Number(on);
};

const percent = (value: unknown) => {
  const number = rounded(value);
  return number === undefined ? undefined : clamp(number, 0, 100);
};

/** A limit for garbled counts, because each channel costs a tile and a request. */
const mostOfAKind = 256;

/** Parses the value of each kind of channel, from replies and reports alike. */
const readers: Readonly<Record<Kind, (value: unknown) => number | undefined>> = {
  output: position,
  input: position,
  adc: read.numeric,
  counter: rounded,
  flag: position,
  dac: percent,
};

export const valueOf = (kind: Kind, told: unknown) => readers[kind](told);

export const channelKey = (kind: Kind, channel: number) => `${kind === "input" ? "di" : kind}${channel}`;

export const channelsUpTo = (count: number): number[] => Array.from({ length: count }, (_, at) => at + 1);

const alone = { adc: "getAdc", counter: "getCounter", flag: "getFlag", dac: "getDac" } as const;

/** Channels count from 1. */
export const BoardApi = {
  link: (client: Services["client"], id: string): DeviceLink => ({
    id,
    async rpc(method, params = {}, free) {
      const reply = await callDevice(client, id, {
        method,
        params,
        timeout: 5000,
        refusedBy: "usual",
        ...(free && { free }),
      });
      if (reply == null || reply === "") throw new Error("The device gave no answer");
      return reply;
    },
  }),

  async counts(link: Rpc): Promise<Counts> {
    const reply = await link.rpc("devConfig", { action: "get" });
    if (!isObject(reply)) throw new Error("The reply describes no board");
    const count = (key: string) => clamp(rounded(reply[key]) ?? 0, 0, mostOfAKind);
    return {
      output: count("num_outputs"),
      input: count("num_inputs"),
      adc: count("num_adc"),
      counter: count("num_counters"),
      flag: count("num_vflags"),
      dac: count("num_dac"),
    };
  },

  /** Asks for the value of each channel and shares it with every view. Never fails: missing values are unknown. */
  async askValues(
    services: Pick<Services, "client" | "live">,
    link: DeviceLink,
    counts: Counts,
    capabilities: DeviceCapabilities,
  ) {
    const take = (kind: Kind, channel: number | undefined, told: unknown) => {
      const value = valueOf(kind, told);
      if (channel !== undefined && value !== undefined)
        services.live.answer(link.id, channelKey(kind, channel), String(value));
    };
    const askInputs = async () => {
      const { values } = read.object(await link.rpc("getAllInputs"));
      for (const { id, value } of read.objects(values)) take("input", rounded(id), value);
    };
    const kinds = ["adc", "counter", "flag", "dac"] as const;
    await Promise.allSettled([
      counts.output > 0 && readOutputs(services, link.id, capabilities, 5000),
      counts.input > 0 && askInputs(),
      ...kinds.flatMap((kind) =>
        channelsUpTo(counts[kind]).map(async (channel) =>
          take(kind, channel, await link.rpc(`${alone[kind]}${channel}`)),
        ),
      ),
    ]);
    return true;
  },

  /** Null for firmware that doesn't update itself. */
  async autoOta(link: Rpc): Promise<boolean | null> {
    return read.onOff(read.object(await link.rpc("getStatus"))["auto_ota"]) ?? null;
  },
};
