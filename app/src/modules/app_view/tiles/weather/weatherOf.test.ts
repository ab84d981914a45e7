/*
 * Checks how numbers and words become a weather, with halves, numbers beyond the range and texts
 * that name two weathers.
 */
import { expect, test } from "vitest";
import { weatherOf } from "./weatherOf";

test.each([
  ["sunny", ["Clear", "SUN", -2, false]],
  ["cloudy", ["sun and clouds", 1.4, true]],
  ["rainy", ["rain and snow", "1.5"]],
  ["snowy", ["Snow showers", 2.6, 7]],
  [undefined, [undefined, "", "Fog"]],
])("%s", (weather, readings) => {
  expect(readings.map(weatherOf)).toEqual(readings.map(() => weather));
});
