import { isObject, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { byLowerCase } from "@/utils/byLowerCase";
import * as read from "@/utils/read";
import { clamp, round } from "@/utils/round";

/** A row of a device's table of sensors. */
export interface Channel {
  readonly deviceId: string;
  /** Counted from 0. */
  readonly sensorIndex: number;
}

interface Watched extends Channel {
  readonly label: string;
  /** Set only by the scan. */
  readonly deviceName?: string;
  /** 1 is centimetres for a tank, and thousandths of a litre for a flow meter. Else millimetres and litres. */
  readonly unit: number;
  readonly pumpDeviceId: string | null;
  /** Counted from 1. */
  readonly pumpOutput: number | null;
}

export interface Tank extends Watched {
  readonly kind: "tank";
  /** From the sensor down to the water, in the sensor's unit. */
  readonly emptyDist: number;
  readonly fullDist: number;
  readonly capacityL: number;
  readonly lowPct: number;
  readonly highPct: number;
  /** The server starts the pump below this level. With 0 it doesn't control the pump. */
  readonly autoOn: number;
  readonly autoOff: number;
}

export interface Flow extends Watched {
  readonly kind: "flow";
}

export type Sensor = Tank | Flow;

/** Its key in the user settings. */
export const hkey = ({ deviceId, sensorIndex }: Channel) => `${deviceId}:${sensorIndex}`;

export const sensorKey = ({ sensorIndex }: Channel) => `sensor${sensorIndex + 1}`;

export interface Pump {
  readonly deviceId: string;
  readonly output: number;
}

export const pumpOf = ({ pumpDeviceId, pumpOutput }: Sensor): Pump | undefined =>
  pumpDeviceId === null || pumpOutput === null ? undefined : { deviceId: pumpDeviceId, output: pumpOutput };

/** The one that the server runs by the level. */
export const automaticPumpOf = (sensor: Sensor) =>
  sensor.kind === "tank" && sensor.autoOn >= 1 ? pumpOf(sensor) : undefined;

export const pumpKey = ({ deviceId, output }: Pump) => `${deviceId}:${output}`;

/** Percent. */
export const levelAt = ({ emptyDist, fullDist }: Tank, distance: number): number =>
  emptyDist === fullDist ? 0 : clamp((emptyDist - distance) / (emptyDist - fullDist), 0, 1) * 100;

const readWatched = ({ deviceId, sensorIndex }: Channel, json: JsonObject, unnamed: string): Watched => ({
  deviceId,
  sensorIndex,
  label: read.text(json["label"]) ?? unnamed,
  unit: read.whole(json["unit"]) ?? 0,
  pumpDeviceId: read.text(json["pumpDeviceId"]) ?? null,
  pumpOutput: read.whole(json["pumpOutput"]) ?? null,
});

export const readTank = (channel: Channel, json: JsonObject): Tank => ({
  kind: "tank",
  ...readWatched(channel, json, S.wtTank),
  emptyDist: read.decimal(json["emptyDist"]) ?? 1500,
  fullDist: read.decimal(json["fullDist"]) ?? 200,
  capacityL: read.decimal(json["capacityL"]) ?? 1000,
  lowPct: read.decimal(json["lowPct"]) ?? 20,
  highPct: read.decimal(json["highPct"]) ?? 90,
  autoOn: read.whole(json["autoOn"]) ?? 0,
  autoOff: read.whole(json["autoOff"]) ?? 90,
});

export const readFlow = (channel: Channel, json: JsonObject): Flow => ({
  kind: "flow",
  ...readWatched(channel, json, S.wtFlow),
});

/** The entries of a stored map, sorted by label. Entries with an invalid key are left out. */
export const readEntries = <T extends Sensor>(
  map: JsonObject,
  reader: (channel: Channel, json: JsonObject) => T,
) =>
  Object.entries(map)
    .flatMap(([key, json]) => {
      const [, deviceId, index] = /^([^:]+):([+-]?\d+)$/.exec(key) ?? [];
      return deviceId && isObject(json) ? [reader({ deviceId, sensorIndex: Number(index) }, json)] : [];
    })
    .sort(byLowerCase(({ label }) => label));

/** Its entry in the user settings, which the website reads too. */
export function storedForm(sensor: Sensor): JsonObject {
  const { label, unit, pumpDeviceId, pumpOutput } = sensor;
  if (sensor.kind === "flow") return { label, unit, pumpDeviceId, pumpOutput };
  const { emptyDist, fullDist, capacityL, lowPct, highPct, autoOn, autoOff } = sensor;
  return {
    label,
    unit,
    emptyDist,
    fullDist,
    capacityL,
    lowPct,
    highPct,
    pumpDeviceId,
    pumpOutput,
    autoOn,
    autoOff,
  };
}

/** The backend's copy, from which it runs the pump: in millimetres, and with outputs counted from 0. */
export function mirroredForm(sensor: Sensor): JsonObject {
  const { deviceId, deviceName = null, kind, unit, label, pumpDeviceId, pumpOutput } = sensor;
  const head = { deviceName, kind, unit, name: label };
  const pump = {
    pumpDeviceId: pumpDeviceId === deviceId ? null : pumpDeviceId,
    pumpOutputIndex: pumpOutput === null ? null : pumpOutput - 1,
  };
  if (sensor.kind === "flow") return { ...head, ...pump };
  const scale = unit === 1 ? 10 : 1;
  return {
    ...head,
    capacityL: sensor.capacityL,
    emptyMm: sensor.emptyDist * scale,
    fullMm: sensor.fullDist * scale,
    lowPct: round(sensor.lowPct),
    highPct: round(sensor.highPct),
    ...pump,
    autoOnPct: sensor.autoOn >= 1 ? sensor.autoOn : null,
    autoOffPct: sensor.autoOff,
  };
}
