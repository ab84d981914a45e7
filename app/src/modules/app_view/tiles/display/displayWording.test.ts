/*
 * Checks the wording of digits and headings and the arithmetic of the needle.
 */
import { expect, test } from "vitest";
import { widgetOf } from "../../testing";
import { digitsText, headingText, turnedTo } from "./displayWording";

test.each([
  [{ zeroPad: true, digits: 6 }, 1234, "001234"],
  [{ zeroPad: true, digits: 3 }, 1234, "1234"],
  [{ zeroPad: true, digits: 5 }, -4.5, "-04.5"],
  [{ zeroPad: true, digits: 6 }, undefined, "—"],
  [{ digits: 6 }, 1234, "1,234"],
])("digits with %o show %o as %s", (opts, value, text) => {
  expect(digitsText(widgetOf("lcd", { opts }), value)).toBe(text);
});

test("a heading names the nearest point by its exact value", () => {
  // The point is chosen before rounding: 44.6 reads 45° but stays N, as (44.6 + 45) / 90 is just
  // below 1.
  expect([44.6, 45, 314, 315, -10].map(headingText)).toEqual([
    "45° N",
    "45° E",
    "314° W",
    "315° N",
    "-10° N",
  ]);
});

test("the needle turns the short way, also after many turns", () => {
  // 1090 is three turns and 10°, so 350 lies 20° back, at 1070.
  expect([turnedTo(350, 10), turnedTo(10, 350), turnedTo(1090, 350)]).toEqual([370, -10, 1070]);
});
