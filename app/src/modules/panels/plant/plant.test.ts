/*
 * Checks the plant's rules, wording and report download against small hand-made replies. Alarms
 * and tags first pass through alarmsFrom and configFrom, so these tests also cover how missing or
 * odd fields are read. The wording tests compare finished English text, so a changed sentence in S
 * can break them. The download test puts a function in place of the remote call and records what
 * it is asked.
 */
import { OrvantaError } from "@kestrin/client";
import { afterEach, expect, test, vi } from "vitest";
import { PanelError } from "../rpc/panelRpc";
import { plantApi } from "./PlantApi";
import { alarmsFrom, configFrom } from "./plantRecords";
import { atLeast, currentShift, fileNameOf, shownAlarms, worstAlarms } from "./plantRules";
import { alarmDetail, historySize, plantReason, showValue } from "./plantWording";

// The shift test stubs TZ; without this reset its time zone would leak into the tests that follow.
afterEach(() => void vi.unstubAllEnvs());

test("panels pack from 0.1.6 on", () => {
  // A part that isn't all digits counts as 0, and so does a missing one: "0.1.6-beta" is read as
  // 0.1.0 and "0.1" likewise. The first differing part decides, as a number, so 0.1.10 beats 0.1.6
  // because 10 - 6 is positive.
  const versions = [
    undefined,
    "",
    "0.1",
    "0.1.5",
    "0.1.6-beta",
    "x.y",
    "0.1.6",
    "0.1.6.0",
    "0.1.10",
    "0.2",
    "1",
  ];
  expect(versions.filter(atLeast)).toEqual(["0.1.6", "0.1.6.0", "0.1.10", "0.2", "1"]);
});

// 14:00 is the very minute at which B starts, so a start counts as begun. At 03:00 no start has
// passed yet, so the last shift of the day before, C, is still running. At 00:30 after the short
// day, going back 24 hours would land on 28 March at 23:30; the expected 29 March needs a step by
// calendar day.
test.each([
  ["2026-03-05T14:00", "2026-03-05", "B"],
  ["2026-03-05T03:00", "2026-03-04", "C"],
  // The day before had 23 hours.
  ["2026-03-30T00:30", "2026-03-29", "C"],
])("at %s the running shift is that of %s, %s", (now, day, shift) => {
  // This must come before the Date is made, because a time without an offset is read in the local
  // zone.
  vi.stubEnv("TZ", "Europe/Berlin");
  // The shifts are out of order on purpose: unsorted, the last one would be B, and the 03:00 case
  // would name the wrong shift.
  const shifts = Object.entries({ C: "22:00", A: "06:00", B: "14:00" }).map(([name, start]) => ({
    name,
    start,
  }));
  expect(currentShift(shifts, new Date(now))).toEqual({ day, shift });
});

test("alarms come by urgency, then the newest first", () => {
  const state = "unackedActive";
  // "low" has no priority and gets 4. The 2.9 is cut to 2, so "newer" ties with "older" and the
  // time decides. "shelved" has the most urgent priority, but its state keeps it out.
  const alarms = alarmsFrom([
    { name: "low", state },
    { name: "older", state, priority: 2, raisedAt: 1000 },
    { name: "newer", state: "unackedRtn", priority: 2.9, raisedAt: 2000 },
    { name: "shelved", state: "shelved", priority: 1 },
  ]);
  expect(shownAlarms(alarms).map(({ name }) => name)).toEqual(["newer", "older", "low"]);
  // None of these alarms has a tag, so they share the key "". On equal priority the first in the
  // reply stays, hence "older" here although "newer" leads the list above.
  expect(worstAlarms(alarms).get("")?.name).toBe("older");
});

test("values, sizes and names in words", () => {
  // The second tag's -3 is outside what a number format takes; it is clamped to 0, so 3 is shown
  // as "3".
  const [tag, odd] = configFrom({ tags: [{ decimals: 1 }, { decimals: -3 }] }).tags;
  expect([true, "ok", null, 1500, 21.456].map((value) => showValue(value))).toEqual([
    "On",
    "ok",
    "—",
    "1,500",
    "21.46",
  ]);
  expect([showValue(3, tag), showValue(3, odd)]).toEqual(["3.0", "3"]);
  // Below 10 MB one decimal is kept if it isn't zero; from there on sizes are rounded to whole
  // megabytes, so 20.4 becomes 20.
  expect([5_242_880, 3_670_016, 21_400_000].map(historySize)).toEqual(["5 MB", "3.5 MB", "20 MB"]);
  // A name made of dots alone would be no usable file name, so it becomes "report".
  expect(["Shift B 2026/03/05.pdf", ".."].map(fileNameOf)).toEqual(["Shift_B_2026_03_05.pdf", "report"]);
  // The three cases cover a lower limit, a kind whose value is left out together with an unknown
  // state that is shown as it came, and a small negative value that rounds to 0 without a minus
  // sign.
  const alarms = alarmsFrom([
    { kind: "lo", limit: 2.5, state: "ackedActive", value: 1.26 },
    { kind: "on", state: "odd", value: 1 },
    { kind: "hi", limit: 2, state: "unackedRtn", value: -0.01 },
  ]);
  expect(alarms.map((alarm) => alarmDetail(alarm, tag))).toEqual([
    "Low · under 2.5 · active, acknowledged · 1.3",
    "On · odd",
    "High · over 2 · back to normal, not acknowledged · 0",
  ]);
});

test.each([
  [new PanelError("cloud.tooBig"), "Too much for one message"],
  [new PanelError("busy"), "The plant could not be read: busy"],
  [new DOMException("", "TimeoutError"), "The server did not answer in time"],
  [new OrvantaError("Unable to connect", { errorCode: "general" }), "No connection."],
  [new OrvantaError("No reply", { status: 504 }), "The panel did not answer."],
  [new OrvantaError("Broken", { status: 500 }), "The server had a problem."],
])("%s is told as “%s”", (error, sentence) => expect(plantReason(error)).toContain(sentence));

test("a report comes slice by slice, with its progress", async () => {
  const asked: unknown[] = [];
  const held: number[] = [];
  // push returns the new length, so 1 marks the first request. The second slice has an empty type,
  // which must not replace the first one's.
  const api = plantApi("panel", (_, params) => {
    const isFirst = asked.push(params) === 1;
    return Promise.resolve({
      size: 5,
      mime: isFirst ? "application/pdf" : "",
      data: btoa(isFirst ? "abc" : "de"),
    });
  });
  const { mime, bytes } = await api.saved("a.pdf", (count) => held.push(count), true);
  // The progress counts all bytes so far, 3 and then 3 + 2, not the size of each slice.
  expect([mime, await bytes.text(), held]).toEqual(["application/pdf", "abcde", [3, 5]]);
  // The next offset is the number of bytes received, not a multiple of the length asked for: a
  // panel may send less than 40,000.
  expect(asked).toEqual([0, 3].map((offset) => ({ name: "a.pdf", offset, length: 40_000 })));
  // A reply without a size can't be followed slice by slice, so the download must fail instead of
  // passing "abc" off as the whole report.
  const whole = plantApi("panel", () => Promise.resolve({ data: btoa("abc") }));
  await expect(whole.saved("a.pdf", () => undefined, true)).rejects.toMatchObject({ code: "noSlices" });
});
