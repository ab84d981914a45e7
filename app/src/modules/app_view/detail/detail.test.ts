import type { TimeseriesWindow } from "@kestrin/client";
import { expect, test } from "vitest";
import { dayOf } from "@/utils/days";
import { isoDay } from "@/utils/format";
import { calendars, liveIn } from "@/utils/testing/calendars";
import type { AppPoint } from "../math/series";
import { bindingOf, widgetOf } from "../testing";
import { exportPast } from "./exportPast";
import { isAbout } from "./isAbout";
import { onOffWords } from "./onOffWords";
import { PastApi } from "./PastApi";
import { figuresOf, regrouped, timeOn } from "./pastMath";
import { anHour, periodOf, reachesNow, stepped, type Span } from "./span";
import { limitsOf, reportedWhenOn, subjectOf } from "./subject";
import { tracksOf } from "./tracks";

/**
 * A date with a time but no zone is read as local time; a date alone would be read as UTC.
 */
const at = (text: string) => Number(new Date(text));

// 30 March 2025 is a Sunday, where getDay gives 0: (0 + 6) % 7 goes six days back, to Monday the
// 24th. The end isn't part of the period, hence the 31st. Three months back from March passes the
// turn of the year.
test.each<[Span, string, string]>([
  [{ unit: "day", back: 1 }, "2025-03-29", "2025-03-30"],
  [{ unit: "week", back: 0 }, "2025-03-24", "2025-03-31"],
  [{ unit: "week", back: 1 }, "2025-03-17", "2025-03-24"],
  [{ unit: "month", back: 1 }, "2025-02-01", "2025-03-01"],
  [{ unit: "month", back: 3 }, "2024-12-01", "2025-01-01"],
])("on a Sunday at the end of March, %o", (span, from, to) => {
  const period = periodOf(span, at("2025-03-30T15:00"));
  expect([isoDay(period.from), isoDay(period.to)]).toEqual([from, to]);
});

test("earlier and later go by the span's own length, and stop at now", () => {
  const own: Span = { unit: "own", from: 100, to: 130 };
  // These ends aren't midnights, so the step is the plain length of 30.
  expect(stepped(own, -1)).toMatchObject({ from: 70, to: 100 });
  const before = stepped({ unit: "hours", hours: 6, back: 0 }, -1);
  // One step back makes back 1: from 20 - 2 * 6 = 8 to 20 - 6 = 14. Stepping forward again ends at
  // 20, which is now.
  expect(periodOf(before, 20 * anHour)).toEqual({ from: 8 * anHour, to: 14 * anHour });
  expect([before, stepped(before, 1)].map((span) => reachesNow(span, 20 * anHour))).toEqual([false, true]);
});

test.each(calendars)("in %s the days before and after %s are whole", (zone, day) => {
  // Must come before the first local time is worked out, or the days would be those of another
  // zone.
  liveIn(zone);
  const from = dayOf(at(`${day}T00:00`));
  // Both ends are midnights, so stepping has to count days. Adding 24 hours would miss midnight
  // after a day of 23 or 25 hours.
  const own: Span = { unit: "own", from, to: dayOf(from, 1) };
  expect([-1, 1].map((step) => stepped(own, step as 1))).toMatchObject([
    { from: dayOf(from, -1), to: from },
    { from: dayOf(from, 1), to: dayOf(from, 2) },
  ]);
});

test.each(calendars)("in %s the steps of a long course stay in their days after %s", async (zone, day) => {
  liveIn(zone);
  const start = dayOf(at(`${day}T00:00`));
  // One reading for each step that it is asked for, named by the step's middle as on the platform.
  const getTimeseries = async (_id: unknown, _keys: unknown, window: Required<TimeseriesWindow>) => {
    const { startTs, endTs, interval } = window;
    const count = Math.ceil((endTs - startTs) / interval);
    return Array.from({ length: count }, (_, at) => ({ ts: startTs + (at + 0.5) * interval, value: 1 }));
  };
  // 120 days are about 2880 hours, and a 750th of that is 3.84 hours, so stepFor picks the next
  // length in its list, six hours.
  const period = { from: dayOf(start, -60), to: dayOf(start, 60) };
  const client = { getAttributeService: () => ({ getTimeseries }) } as never;
  // The shared bind is declared further down, which works because this body runs only after the
  // whole module has loaded.
  const { avg } = await PastApi.course(client, bindingOf(bind), period);
  // 120 steps begin exactly at midnight, and all steps together touch no more than 120 days.
  const begun = avg.filter(([ts]) => ts === dayOf(ts)).map(([ts]) => isoDay(ts));
  expect([begun.length, new Set(avg.map(([ts]) => isoDay(ts))).size]).toEqual([120, 120]);
});

/**
 * Starts at 22:00, so the third value falls on midnight and four values cover two days.
 */
const hourly = (...values: number[]) =>
  values.map((value, hour): AppPoint => [at("2025-06-01T22:00") + hour * anHour, value]);

test("figures come from the true ends, and a meter that was set back goes on counting", () => {
  const course = {
    min: hourly(100, 110, 0, 4),
    avg: hourly(105, 115, 60, 7),
    max: hourly(110, 120, 125, 10),
  };
  // The total runs from the first minimum through the maxima: 100 to 110, 120 and 125 makes 25,
  // and the drop to 10 adds the 10 counted since the reset. The change compares averages, 7 - 105.
  expect(figuresOf(course)).toMatchObject({ min: 0, max: 125, total: 35, change: -98 });
  expect(regrouped(course, "day", "max").map(([ts, value]) => [isoDay(ts), value])).toEqual([
    ["2025-06-01", 120],
    ["2025-06-02", 125],
  ]);
  expect(figuresOf({ min: [], avg: [], max: [] })).toBeUndefined();
  // A house with solar panels may feed in more than it uses.
  const net = [-100, -98, -95].map((value, at): [number, number] => [at, value]);
  // Values below zero are no reset: from -100 to -95 the total is 5.
  expect(figuresOf({ min: net, avg: net, max: net })).toMatchObject({ total: 5 });
});

test("being on from the start counts as time, but not as a start", () => {
  // On from 0 to 10 and from 70 to 100 makes 40 of 100. Only the change at 70 is a start, since
  // the first state may have begun earlier.
  const changes = [0, 10, 70].map((ts, place): AppPoint<boolean> => [ts, place !== 1]);
  expect(timeOn(changes, 100)).toEqual({ onFor: 40, share: 0.4, starts: 1 });
});

// Text counts as words only while the binding has no list of values that mean on.
test.each([
  ["thermo", {}, "numbers"],
  ["tank", {}, "numbers"],
  ["pump", {}, "switching"],
  ["leak", {}, "switching"],
  ["value", { valueType: "string" }, "words"],
  ["password", {}, undefined],
])("the past of a %s with %o", (type, bind, subject) => {
  expect(subjectOf(widgetOf(type, { bind }))).toBe(subject);
});

test("a limit is drawn in the tile's units, and alerts in the device's", () => {
  const widget = widgetOf("value", { bind: { scale: 0.1 }, opts: { warn: 50, invert: true } });
  // The scale turns the reported 50 into 5, and invert makes low readings the wrong ones.
  expect(limitsOf(widget)).toEqual([{ level: "warn", op: "<=", reported: 50, shown: 5 }]);
});

/** Returns at most three readings, whatever the limit, and includes the end of the period. */
const serverOf = (values: readonly string[], start = 0) => {
  const all = values.map((value, place) => ({ ts: start + 1000 * place, value }));
  const getTimeseries = async (_id: unknown, _keys: unknown, { startTs, endTs }: TimeseriesWindow) =>
    all.filter(({ ts }) => ts >= startTs && ts <= endTs).slice(-3);
  return { getAttributeService: () => ({ getTimeseries }) } as never;
};

const bind = { deviceId: "d", channel: "c" };

// "h" lies exactly at 7000, the end of the period, and must be left out although the server
// returns it. Seven readings just fit into a limit of 7, so nothing is cut; a limit of 4 keeps the
// newest four.
test.each([
  [100, "abcdefg", false],
  [7, "abcdefg", false],
  [4, "defg", true],
])("at most %i readings are read, each once", async (most, expected, isCut) => {
  const read = await PastApi.readings(
    serverOf("abcdefgh".split("")),
    bindingOf(bind),
    { from: 0, to: 7000 },
    most,
  );
  expect([read.points.map(([, value]) => value).join(""), read.isCut]).toEqual([expected, isCut]);
});

test("what a device or a designer wrote runs in no spreadsheet", async () => {
  const from = at("2025-06-01T08:00");
  const widget = widgetOf("message", { bind, style: { label: "@Log" } });
  const wanted = {
    widget,
    tracks: tracksOf(widget, undefined),
    period: { from, to: from + anHour },
    options: undefined,
  };
  const past = await exportPast(serverOf(["=1+1"], from), wanted);
  // A leading = or @ gets an apostrophe, in the heading as in the cell, so that spreadsheets take
  // it for text and not for a formula.
  expect(past?.file.text).toBe(`\uFEFF"Time","'@Log"\r\n"2025-06-01 08:00:00","'=1+1"`);
  expect(await exportPast(serverOf([]), wanted)).toBeUndefined();
});

test.each([
  [{}, 0, "1"],
  [{}, false, "true"],
  [{ valueType: "bool" }, "OPEN", "OPEN"],
  [{ valueType: "string", truthy: ["running"] }, "stopped", "running"],
  [{ transform: [{ op: "not" }] }, 1, "0"],
  [{}, "clear", "smoke"],
  [{}, "smoke", "smoke"],
])("an alert for %j, which reads %j now, waits for %j", (bind, now, awaited) => {
  // The words list on before off. From "clear" the answer is its counterpart "smoke", and with a
  // "not" it is "0" that means on.
  expect(reportedWhenOn(bindingOf(bind), now, ["smoke", "clear"])).toBe(awaited);
});

test.each([
  ["garage", {}, ["CLOSED", "OPEN"]],
  ["pump", {}, ["STOP", "RUN"]],
  ["switch", {}, ["Off", "On"]],
  ["beacon", {}, ["normal", "ALARM"]],
  ["leak", { stateMap: { 0: { label: "All dry" } } }, ["All dry", "LEAK!"]],
  ["leak", { stateMap: { leak: { label: "Wet" } } }, ["dry", "Wet"]],
])("the history of a %s with %j speaks as its tile does", (type, more, words) => {
  const widget = widgetOf(type, { bind: more });
  // Here off comes first. A label in the state map replaces only the word of the state it belongs
  // to.
  expect(onOffWords(widget, widget.bind)).toEqual(words);
});

test.each([
  ["outOn", [7], { channel: "do7" }, true],
  ["outOff", [4], { channel: "do7" }, false],
  ["allOutOff", [], { channel: "do7" }, true],
  ["outOn", [4], { channel: "target", rpc: "setTarget" }, false],
  ["dac", [2, "40"], { channel: "dac2", rpc: "setDac", index: 2 }, true],
  ["setTarget", [], { channel: "target", rpc: "setTarget" }, true],
  ["setMode", [], { channel: "target", rpc: "setTarget" }, false],
])("the command %s %j counts for %j: %s", (key, values, bind, expected) => {
  // The names value0 and value1 are arbitrary, as isAbout goes by the place of a value and reads
  // the first.
  const say = { key, values: Object.fromEntries(values.map((value, place) => [`value${place}`, value])) };
  expect(isAbout(bindingOf(bind), { say, text: `Sent ${key}` })).toBe(expected);
});
