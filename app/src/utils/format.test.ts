/*
 * Checks dates, figures, money and spans of time as people read them. The language is shared by
 * all tests here, so it goes back to English after each one.
 */
import { afterEach, expect, test } from "vitest";
import {
  agoText,
  dateText,
  dayFirstText,
  exactSpanText,
  isoDay,
  isoTime,
  moneyText,
  numberText,
} from "./format";
import { fixed } from "./fixed";
import { loadLocale } from "./locale/locale";

/**
 * Months count from 0, so this is March 5, in local time.
 */
const moment = new Date(2025, 2, 5, 14, 7, 9);
const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];

afterEach(() => loadLocale("en"));

test("dates follow the language, fixed forms don't", async () => {
  // A function, so that the same moment is formatted anew once the language has changed.
  const forms = () => [
    dateText(moment, "day", "time24"),
    dateText(moment, "date"),
    dateText(moment, "longDay"),
    dayFirstText(moment, "weekdayDay"),
    `${isoDay(moment)} ${isoTime(moment)}`,
  ];
  expect(forms()).toEqual([
    "Mar 5 14:07",
    "Mar 5, 2025",
    "Wednesday, March 5",
    "Wed, 5 Mar",
    "2025-03-05 14:07:09",
  ]);
  await loadLocale("zh_TW");
  expect(forms()).toEqual([
    "3月5日 14:07",
    "2025年3月5日",
    "3月5日星期三",
    "3月5日週三",
    "2025-03-05 14:07:09",
  ]);
});

test("a figure is rounded as people do it, and an unknown one is no 0", () => {
  // In binary, 0.15 lies just below the half, so toFixed alone would give 0.1. It would also turn
  // -0.04 into "-0.0".
  expect([21.45, 0.15, -0.04, undefined].map((value) => fixed(value))).toEqual(["21.5", "0.2", "0.0", "—"]);
});

test("numbers and money", () => {
  expect([
    numberText(1234.5),
    numberText(1234.5, 2),
    numberText(-0.04, 1),
    numberText(150_000, 0, "en-IN"),
  ]).toEqual(["1,234.5", "1,234.50", "0.0", "1,50,000"]);
  // "?" is no well-formed currency code, so Intl throws and the fallback puts it before the
  // amount.
  expect([moneyText(1234.5, "INR"), moneyText(12, "EUR", 0), moneyText(3, "?")]).toEqual([
    "₹1,234.50",
    "€12",
    "? 3.00",
  ]);
});

// Units are cut off, not rounded. 2 d 59 min has 0 whole hours beyond its days, so the second unit
// is left out.
test.each([
  [59_999, "under a minute", "just now"],
  [-5 * minute, "under a minute", "just now"],
  [5 * minute, "5 min", "5 min ago"],
  [3 * hour, "3 h", "3 h ago"],
  [3 * hour + 20 * minute, "3 h 20 min", "3 h ago"],
  [2 * day + 59 * minute, "2 d", "2 d ago"],
  [2 * day + 4 * hour, "2 d 4 h", "2 d ago"],
])("%i ms last %s and were %s", (passed, span, ago) => {
  expect([exactSpanText(passed), agoText(moment, Number(moment) + passed)]).toEqual([span, ago]);
});
