import { expect, test } from "vitest";
import * as read from "./read";
import { dusted, round } from "./round";

test.each([
  ["numeric", " 23.5 ", 23.5],
  ["numeric", "", undefined],
  ["numeric", "0x1F", undefined],
  ["numeric", "1e999", undefined],
  ["numeric", true, undefined],
  ["whole", -0.9, 0],
  ["whole", "3", undefined],
  ["onOff", "TRUE", true],
  ["onOff", "0", false],
  ["onOff", 2, true],
  ["onOff", "", undefined],
  ["time", "2025-03-05T14:30:00Z", Date.UTC(2025, 2, 5, 14, 30)],
  ["time", "2025-03-05", new Date(2025, 2, 5).getTime()],
  ["time", "device 7", undefined],
  ["time", "2025-13-45T00:00", undefined],
  ["time", 1e300, undefined],
  ["json", '{"a":1}', { a: 1 }],
  ["json", "{", undefined],
  ["objects", [{ a: 1 }, [], null, "b"], [{ a: 1 }]],
] as const)("%s of %j is %j", (reader, value, expected) => {
  const readers = { ...read };
  expect(readers[reader](value)).toEqual(expected);
});

test("halves go away from zero, and nothing becomes minus zero", () => {
  expect([round(2.5), round(-2.5), round(-0.4), round(-1.25, 1)]).toEqual([3, -3, 0, -1.3]);
});

test("a fraction loses the dust of its sum, and a long counter no digit", () => {
  expect([0.1 + 0.2, 1_798_339_200_123].map(dusted)).toEqual([0.3, 1_798_339_200_123]);
});
