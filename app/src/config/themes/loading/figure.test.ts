/*
 * Checks which texts count up, keeping sign, decimals and unit when written back.
 */
import { expect, test } from "vitest";
import { readFigure } from "./figure";

test.each([
  ["42%", 42, "42%"],
  [" 12.50°C ", 12.5, "12.50°C"],
  ["-3", -3, "-3"],
  ["-0.5 kWh", -0.5, "-0.5 kWh"],
])("%j counts up to %d", (text, value, shown) => {
  const figure = readFigure(text)!;
  expect([figure.value, figure.format(figure.value)]).toEqual([value, shown]);
});

// "2 minutes" is refused because its unit has seven letters and the pattern takes six.
test.each(["1,200", "3/4", "10:30", "abc", "", "2 minutes"])("%j is shown as it is", (text) => {
  expect(readFigure(text)).toBeUndefined();
});
