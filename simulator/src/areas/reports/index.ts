import type { Context } from "hono";
import { type Account, badRequest } from "../../area";
import type { Device } from "../device/devices";
import type { Energy } from "../energy";
import { sees } from "../../entities";
import type { Ground } from "../../ground";

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const STEP = 10 * MINUTE;
const MOST_DAYS = 400;

type Row = Record<string, string | number>;

interface Span {
  readonly from: number;
  readonly to: number;
}

const round = (value: number, decimals = 0) => Number(value.toFixed(decimals));
const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** What a device reported under a key in steps through a span. */
const samples = (device: Device, key: string, { from, to }: Span) => {
  const signal = device.signals.get(key);
  if (!signal) return [];
  const values: number[] = [];
  for (let time = from; time < to; time += STEP)
    if (device.wasHeardAt(time)) values.push(Number(signal.at(time)));
  return values;
};

const energyTotals = (days: readonly Row[]): Row => {
  const sum = (key: string) =>
    round(
      days.reduce((total, day) => total + Number(day[key]), 0),
      2,
    );
  return { kwh: sum("kwh"), cost: sum("cost"), peakW: Math.max(...days.map(({ peakW }) => Number(peakW))) };
};

const TANK = 2;
/** Millimetres from the sensor to the water of an empty tank, and of a full one. */
const [EMPTY, FULL] = [1200, 300];

/** The controller's tank sensor, its water meter beside it, and the pump on output 4. */
function waterOf(device: Device, span: Span): Row | undefined {
  const distances = samples(device, `sensor${TANK}`, span);
  if (distances.length === 0) return undefined;
  const litresPerMinute = samples(device, `sensor${TANK + 1}`, span);
  const pump = samples(device, "do4", span);
  const seconds = STEP / 1000;
  return {
    sensorIndex: TANK,
    avgLevelPct: round((100 * (EMPTY - mean(distances))) / (EMPTY - FULL), 1),
    usageL: round((mean(litresPerMinute) * litresPerMinute.length * STEP) / MINUTE, 1),
    pumpRunSec: pump.filter(Boolean).length * seconds,
    pumpCycles: pump.filter((on, at) => on && !pump[at - 1]).length,
  };
}

const waterTotals = (days: readonly Row[]): Row => {
  const sum = (key: string) =>
    round(
      days.reduce((total, day) => total + Number(day[key]), 0),
      1,
    );
  return {
    usageL: sum("usageL"),
    avgLevelPct: round(mean(days.map(({ avgLevelPct }) => Number(avgLevelPct))), 1),
    pumpRunSec: sum("pumpRunSec"),
    pumpCycles: sum("pumpCycles"),
  };
};

const dayOf = (text = "") => {
  const time = /^\d{4}-\d\d-\d\d$/.test(text) ? Date.parse(`${text}T00:00:00Z`) : NaN;
  if (Number.isNaN(time)) throw badRequest(`'${text}' is not a date`);
  return time;
};

const csvOf = (days: readonly Row[]) => {
  const header = Object.keys(days[0] ?? { day: "", deviceId: "" });
  const line = (cells: readonly unknown[]) => cells.map((cell) => `"${String(cell)}"`).join(",");
  return [line(header), ...days.map((day) => line(header.map((key) => day[key])))].join("\r\n");
};

/** One row for each day and device, worked out from what the devices really measured. */
export function reportsArea({ brand, caller, clock, devices, energy }: Ground & { energy: Energy }) {
  const offer = (
    base: string,
    measure: (device: Device, span: Span, account: Account) => Row | undefined,
    sum: (days: readonly Row[]) => Row,
  ) => {
    const daysOf = (request: Context) => {
      const account = caller(request);
      const { start, end, deviceId } = request.req.query();
      const [first, last] = [dayOf(start), dayOf(end)];
      if (last < first || last - first > MOST_DAYS * DAY) throw badRequest("The range is not valid");
      if (deviceId) devices.get(account, deviceId);
      const asked = [...devices.all.values()].filter(
        ({ record }) => sees(account, record) && (!deviceId || record.id === deviceId),
      );
      const days: Row[] = [];
      for (let from = first; from <= last && from < clock.now(); from += DAY)
        for (const device of asked) {
          const row = measure(device, { from, to: Math.min(from + DAY, clock.now()) }, account);
          const day = new Date(from).toISOString().slice(0, 10);
          if (row) days.push({ day, deviceId: device.record.id, ...row });
        }
      return days;
    };

    brand.get(`${base}/reports`, (request) => {
      const days = daysOf(request);
      return request.json({ totals: days.length > 0 ? sum(days) : {}, days });
    });
    brand.get(`${base}/reports.csv`, (request) =>
      request.body(csvOf(daysOf(request)), 200, { "content-type": "text/csv; charset=utf-8" }),
    );
  };

  offer("/api/energy", energy.reportRow, energyTotals);
  offer("/api/water", waterOf, waterTotals);
}
