import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { round } from "@/utils/round";

/** A reading of the kind `k`, in hundredths of its unit. Of a binary kind, 0 is no. */
export interface ZbMeas {
  readonly k: number;
  readonly value: number;
}

/** A raw attribute: cluster, attribute and value. */
export interface ZbGenericAttr {
  readonly c: number;
  readonly a: number;
  readonly v: number;
}

export interface ZbEndpoint {
  readonly ep: number;
  readonly caps: number;
}

export type ZbDevice = Readonly<ReturnType<typeof readZbDevice>>;

export type ZbStatus = Readonly<ReturnType<typeof ZbStatus.fromJson>>;

const bits = {
  switch: 0x1,
  level: 0x2,
  color: 0x4,
  cover: 0x8,
  thermostat: 0x10,
  lock: 0x20,
  sensor: 0x40 | 0x2000,
  tuya: 0x2_0000,
  siren: 0x8_0000,
  fan: 0x10_0000,
};
export type Capability = keyof typeof bits;

const has = ({ caps }: ZbDevice, ...any: Capability[]) => any.some((name) => (caps & bits[name]) !== 0);

const readMeas = (json: JsonObject): ZbMeas | undefined => {
  const [k, value] = [read.whole(json["k"]), read.whole(json["v"])];
  return k === undefined || value === undefined ? undefined : { k, value };
};

const readAttribute = (json: JsonObject): ZbGenericAttr | undefined => {
  const [c, a, v] = [read.whole(json["c"]), read.whole(json["a"]), read.whole(json["v"])];
  return c === undefined || a === undefined || v === undefined ? undefined : { c, a, v };
};

const readEndpoint = (json: JsonObject): ZbEndpoint | undefined => {
  const ep = read.whole(json["ep"]);
  return ep === undefined ? undefined : { ep, caps: read.whole(json["caps"]) ?? 0 };
};

const readZbDevice = (json: JsonObject) => ({
  /** The gateway's own number for it, from 0. */
  id: read.whole(json["id"]) ?? 0,
  name: read.asText(json["name"]) ?? "",
  model: read.asText(json["model"]) ?? "",
  online: read.whole(json["online"]) === 1,
  /** 1 on, 0 off, -1 where it has no such state. */
  onoff: read.whole(json["onoff"]) ?? -1,
  /** 0 to 254. */
  level: read.whole(json["level"]) ?? 0,
  /** 0 to 254, or -1. */
  hue: read.whole(json["hue"]) ?? -1,
  /** Mireds, or -1. */
  cct: read.whole(json["cct"]) ?? -1,
  /** Switch channels; the first is on endpoint 1. */
  gangs: read.whole(json["gangs"]) ?? 1,
  /** May be shorter than `gangs`. */
  gangstate: read.list(json["gangstate"]).map((state) => read.whole(state) ?? 0),
  caps: read.whole(json["caps"]) ?? 0,
  /** Link quality up to 255; 0 where it isn't reported. */
  lqi: read.whole(json["lqi"]) ?? 0,
  meas: read.records(json["meas"], readMeas),
  /** Its manufacturer. */
  mf: read.asText(json["mf"]) ?? "",
  ieee: read.asText(json["ieee"]) ?? "",
  gattr: read.records(json["gattr"], readAttribute),
  endpoints: read.records(json["endpoints"], readEndpoint),
});

export const ZbDevice = {
  fromJson: readZbDevice,

  /** Whether it has any of these. */
  has,
  hasControl: (device: ZbDevice) =>
    has(device, "switch", "level", "color", "cover", "thermostat", "lock", "siren", "fan"),
  signalPct: ({ lqi }: ZbDevice) => round((lqi * 100) / 255),
  /** Degrees that a radiator is set to, from its raw attribute or its readings. */
  setpoint({ gattr, meas }: ZbDevice): number | undefined {
    const hundredths =
      gattr.find(({ c, a }) => c === 513 && a === 18)?.v ?? meas.find(({ k }) => k === 17)?.value;
    return hundredths === undefined ? undefined : hundredths / 100;
  },
  cctKelvin: ({ cct }: ZbDevice) => (cct > 0 ? round(1_000_000 / cct) : undefined),
};

export const ZbStatus = {
  fromJson: (json: JsonObject) => ({
    /** New devices may join. */
    permit: read.whole(json["permit"]) === 1,
    channel: read.whole(read.object(json["net"])["channel"]) ?? 0,
    /** The gateway's own count; `devices` may have fewer. */
    count: read.whole(read.object(json["net"])["count"]) ?? 0,
    /** The gateway reaches its radio. */
    link: read.whole(json["link"]) === 1,
    devices: read.records(json["devices"], ZbDevice.fromJson),
  }),
};
