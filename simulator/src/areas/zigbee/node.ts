export const CAN = {
  switch: 0x1,
  dim: 0x2,
  color: 0x4,
  cover: 0x8,
  thermostat: 0x10,
  lock: 0x20,
  sensor: 0x40,
  zone: 0x2000,
  tuya: 0x2_0000,
  siren: 0x8_0000,
  fan: 0x10_0000,
};

/** The state of a device that a scene stores. */
export interface Look {
  /** 1 or 0 for each endpoint that switches. */
  gangs: number[];
  level?: number;
  hue?: number;
  cct?: number;
}

/** A device that speaks Zigbee. */
export interface Node {
  name: string;
  readonly model: string;
  readonly caps: number;
  readonly lqi: number;
  readonly isLost?: boolean;
  look: Look;
  /** Hundredths, by the kind of reading. */
  readonly readings: Record<number, number>;
  /** By `attribute(cluster, id)`. */
  readonly attributes: Record<number, number>;
  sirenUntil?: number;
}

export const attribute = (cluster: number, id: number) => cluster * 0x1_0000 + id;

export const COVER_LIFT = attribute(0x0102, 0x08);
export const LOCK_STATE = attribute(0x0101, 0x00);
export const FAN_MODE = attribute(0x0202, 0x00);
export const HEATING_SETPOINT = attribute(0x0201, 0x12);
export const TUYA = 0xef00;

/** The gateway's refusal, in its own words. */
export class Refusal extends Error {}

export function demand(holds: unknown, otherwise: string): asserts holds {
  if (!holds) throw new Refusal(otherwise);
}

/** A device as the gateway reports it. */
export const nodeJson = (id: number, node: Node, now: number) => {
  const { name, model, caps, lqi, isLost, look, readings, attributes, sirenUntil = 0 } = node;
  const { gangs, ...light } = look;
  const sounding = caps & CAN.siren ? { [attribute(0x0500, 0x02)]: Number(now < sirenUntil) } : {};
  return {
    id,
    name,
    model,
    caps,
    lqi,
    mf: "Lumenta",
    ieee: `02:4b:00:1c:a7:3e:51:${(0x20 + id).toString(16)}`,
    online: Number(!isLost),
    onoff: gangs[0] ?? -1,
    gangs: Math.max(1, gangs.length),
    gangstate: [...gangs],
    ...light,
    meas: Object.entries(readings).map(([k, v]) => ({ k: Number(k), ch: 0, v })),
    gattr: Object.entries({ ...attributes, ...sounding }).map(([key, v]) => ({
      c: Math.floor(Number(key) / 0x1_0000),
      a: Number(key) % 0x1_0000,
      v,
    })),
    endpoints: Array.from({ length: Math.max(1, gangs.length) }, (_, at) => ({ ep: at + 1, caps })),
  };
};
