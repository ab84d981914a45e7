/*
 * Lists typed texts with each number they can mean, in order: "10,000" fits the pattern for
 * thousands, so 10000 comes before 10.
 */
import { expect, test } from "vitest";
import { numbersMeant, typedPlace } from "./typedNumber";

test.each([
  [" 12,5 ", [12.5]],
  ["-,5", [-0.5]],
  ["0,125", [0.125]],
  ["10.000", [10]],
  ["10,000", [10_000, 10]],
  ["-1,250", [-1250, -1.25]],
  ["1,25,000", [125_000]],
  ["1,250.50", [1250.5]],
  ["1,000,5", []],
  ["1.000,5", []],
  ["١٢٫٥", [12.5]],
  ["١٠٬٠٠٠", [10_000]],
  ["0x1F", []],
  ["\u22125", [-5]],
  ["१२.५", [12.5]],
  ["௧೨౩൪", [1234]],
  ["－１８", [-18]],
  ["10 000", [10_000]],
  ["1\u202f234\u00a0567,5", [1_234_567.5]],
  ["7 days", []],
  ["12 5", []],
])("%j may mean %j", (typed, numbers) => expect(numbersMeant(typed)).toEqual(numbers));

// The range decides between two readings: "77,123" may be 77123 or 77.123, and only the second is
// within 180 degrees.
test.each([
  ["90", "-180", { lat: 90, lng: -180 }],
  [" 20,5 ", "77,123", { lat: 20.5, lng: 77.123 }],
  ["90.0001", "0", undefined],
  ["", "0", undefined],
])("the place %j, %j", (lat, lng, place) => expect(typedPlace({ lat, lng })).toEqual(place));
