/*
 * Pins down how loosely typed device replies become whole numbers and rows with ids.
 */
import { expect, test } from "vitest";
import { listIn, withIds } from "./ConfigRpc";
import { cfgInt } from "./values";

// A fraction is cut off a number, but a text with one falls back to 99.
test.each([
  [-7.9, -7],
  [" 42 ", 42],
  ["0x1F", 31],
  ["-0x10", -16],
  ["4.5", 99],
  ["", 99],
  [true, 99],
  [null, 99],
])("%j is the whole number %d", (value, number) => expect(cfgInt(value, 99)).toBe(number));

// In the third row 5 is dropped only after counting, so `{}` gets id 2.
test.each([
  [{ inputs: [{ id: 7 }], data: [{ id: 9 }] }, [7]],
  [{ inputs: null, data: { data: { inputs: [{}, { id: null }] } } }, [1, 2]],
  [{ data: [5, {}] }, [2]],
  [{ outputs: [{}] }, []],
])("%j holds the rows %j", (reply, ids) => {
  expect(withIds(listIn(reply, "inputs")).map(({ id }) => id)).toEqual(ids);
});
