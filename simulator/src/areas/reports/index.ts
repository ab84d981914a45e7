/*
 * Serves energy and water reports, each as JSON with totals and as a CSV file. Both routes of a
 * report go through the same daysOf, which checks the range, picks the devices that the account
 * sees and asks the area's measure function for each device and day. The area also supplies the
 * function that sums the rows. Days are UTC days, and the simulator's clock decides where the data
 * ends.
 */
import type { Context } from "hono";
import { type Account, badRequest } from "../../area";
import type { Device } from "../device/devices";
import type { Energy } from "../energy";
import type { Water } from "../water";
import { sees } from "../../entities";
import type { Ground } from "../../ground";

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const MOST_DAYS = 400;

type Row = Record<string, string | number>;

interface Span {
  readonly from: number;
  readonly to: number;
}

const round = (value: number, decimals = 0) => Number(value.toFixed(decimals));
const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

const energyTotals = (days: readonly Row[]): Row => {
  const sum = (key: string) =>
    round(
      days.reduce((total, day) => total + Number(day[key]), 0),
      2,
    );
  // The peak is the highest single row, while energy and cost add up over days and devices.
  return { kwh: sum("kwh"), cost: sum("cost"), peakW: Math.max(...days.map(({ peakW }) => Number(peakW))) };
};

const waterTotals = (days: readonly Row[]): Row => {
  const sum = (key: string) =>
    round(
      days.reduce((total, day) => total + Number(day[key]), 0),
      1,
    );
  // A row without a level holds text, which must not count as zero: 40, blank and 60 give 50, not
  // 33.3.
  const levels = days.map(({ avgLevelPct }) => avgLevelPct).filter((level) => typeof level === "number");
  return {
    usageL: sum("usageL"),
    avgLevelPct: levels.length > 0 ? round(mean(levels), 1) : "",
    pumpRunSec: sum("pumpRunSec"),
    pumpCycles: sum("pumpCycles"),
  };
};

const dayOf = (text = "") => {
  // The pattern lets 2025-13-01 through, but parsing turns it into NaN, so it is refused like a
  // missing date.
  const time = /^\d{4}-\d\d-\d\d$/.test(text) ? Date.parse(`${text}T00:00:00Z`) : NaN;
  if (Number.isNaN(time)) throw badRequest(`'${text}' is not a date`);
  return time;
};

const csvOf = (days: readonly Row[]) => {
  // The first row sets the columns and their order for the whole file; without rows, two headings
  // remain.
  const header = Object.keys(days[0] ?? { day: "", deviceId: "" });
  const line = (cells: readonly unknown[]) => cells.map((cell) => `"${String(cell)}"`).join(",");
  return [line(header), ...days.map((day) => line(header.map((key) => day[key])))].join("\r\n");
};

/** One row for each day and device, worked out from what the devices really measured. */
export function reportsArea({
  brand,
  caller,
  clock,
  devices,
  energy,
  water,
}: Ground & { energy: Energy; water: Water }) {
  const offer = (
    base: string,
    measure: (device: Device, span: Span, account: Account) => Row | Row[] | undefined,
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
          // The current day ends now: at 10:00 UTC its span is ten hours long.
          const rows = measure(device, { from, to: Math.min(from + DAY, clock.now()) }, account);
          const day = new Date(from).toISOString().slice(0, 10);
          // Flattening lets a measure return one row, several, or undefined for none.
          for (const row of [rows ?? []].flat()) days.push({ day, deviceId: device.record.id, ...row });
        }
      return days;
    };

    brand.get(`${base}/reports`, (request) => {
      const days = daysOf(request);
      // Without rows the sums are skipped, because the maximum of an empty list is -Infinity.
      return request.json({ totals: days.length > 0 ? sum(days) : {}, days });
    });
    brand.get(`${base}/reports.csv`, (request) =>
      request.body(csvOf(daysOf(request)), 200, { "content-type": "text/csv; charset=utf-8" }),
    );
  };

  offer("/api/energy", energy.reportRow, energyTotals);
  offer("/api/water", water.reportRows, waterTotals);
}
