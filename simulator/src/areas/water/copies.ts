/*
 * Keeps the backend's own record of which sensors are tanks or flow meters, and converts their
 * readings. `keep` stores a copy in memory under its device and sensor index, both for the PUT
 * route and for callers in the program, and `all` lists the copies. The copies contain settings
 * only: `valueAt` and `isPumping` read the device's signals at the time they are given.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { JsonRecord } from "../../json";
import type { Device } from "../device/devices";

/** A tank or a flow meter as the backend knows it. */
export interface Copy {
  readonly device: Device;
  readonly sensorIndex: number;
  readonly kind: "tank" | "flow";
  readonly name: string;
  /**
   * With 1, a flow reading is divided by 1000 and a distance multiplied by 10; any other value
   * leaves the reading as it is.
   */
  readonly unit: number;
  readonly capacityL: number;
  readonly emptyMm: number;
  readonly fullMm: number;
  readonly lowPct: number;
  readonly highPct: number;
  /** Its outputs are counted from 0. */
  readonly pump?: { readonly device: Device; readonly index: number };
  readonly autoOnPct?: number;
  readonly autoOffPct?: number;
}

/** Percent of a tank, or litres a minute. */
export function valueAt({ device, sensorIndex, kind, unit, emptyMm, fullMm }: Copy, time: number) {
  const raw = Number(device.signals.get(`sensor${sensorIndex + 1}`)?.at(time) ?? 0);
  if (kind === "flow") return unit === 1 ? raw / 1000 : raw;
  // The distance shrinks as the tank fills: with 1800 for empty and 200 for full, a reading of
  // 1320 gives 480 / 1600, or 30%. If both marks are equal, dividing by Infinity gives 0 instead
  // of NaN.
  const share = (emptyMm - raw * (unit === 1 ? 10 : 1)) / (emptyMm - fullMm || Infinity);
  return 100 * Math.min(1, Math.max(0, share));
}

export const isPumping = ({ pump }: Copy, time: number) =>
  pump?.device.signals.get(`do${pump.index + 1}`)?.at(time) === 1;

/**
 * A null counts as not sent, so a null output index means that there is no pump.
 */
const numberOf = (sent: unknown) => (typeof sent === "number" ? sent : undefined);

export function waterCopies({ brand, caller, devices }: Ground) {
  const copies = new Map<string, Copy>();
  const keyOf = (device: Device, sensorIndex: number) => `${device.record.id}:${sensorIndex}`;

  // Replaces the whole copy: a measure that isn't sent becomes 0 and doesn't keep its former
  // value.
  const keep = (device: Device, sensorIndex: number, sent: JsonRecord, pumpDevice = device) => {
    const { kind } = sent;
    if (kind !== "tank" && kind !== "flow") throw badRequest("The kind must be tank or flow");
    const index = numberOf(sent.pumpOutputIndex);
    const measure = (name: string) => numberOf(sent[name]) ?? 0;
    copies.set(keyOf(device, sensorIndex), {
      device,
      sensorIndex,
      kind,
      name: String(sent.name),
      unit: measure("unit"),
      capacityL: measure("capacityL"),
      emptyMm: measure("emptyMm"),
      fullMm: measure("fullMm"),
      lowPct: measure("lowPct"),
      highPct: measure("highPct"),
      pump: index === undefined ? undefined : { device: pumpDevice, index },
      autoOnPct: numberOf(sent.autoOnPct),
      autoOffPct: numberOf(sent.autoOffPct),
    });
  };

  const asked = (request: Context) => {
    const { id = "", index = "" } = request.req.param();
    const device = devices.get(caller(request), id);
    if (!/^\d+$/.test(index)) throw badRequest("The sensor's index is not valid");
    return [device, Number(index)] as const;
  };
  brand.put("/api/water/devices/:id/:index", async (request) => {
    const [device, index] = asked(request);
    const sent = await bodyOf(request);
    const other =
      typeof sent.pumpDeviceId === "string" ? devices.get(caller(request), sent.pumpDeviceId) : undefined;
    // Without another device, `other` is undefined and the default applies: the pump is on the
    // sensor's own device.
    keep(device, index, sent, other);
    return request.json({ ok: true });
  });
  brand.delete("/api/water/devices/:id/:index", (request) => {
    if (!copies.delete(keyOf(...asked(request)))) throw notFound();
    return request.json({ ok: true });
  });

  // The copy of a removed device stays in the map but is no longer listed.
  return { keep, all: () => [...copies.values()].filter(({ device }) => devices.all.has(device.record.id)) };
}
