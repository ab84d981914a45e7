/*
 * Pins down how stored orders are read, how the default order is built and how a move treats
 * hidden keys.
 */
import { expect, test } from "vitest";
import { defaultOrder, readLayout, reordered } from "./layout";

test.each([
  ['["7f", "clock:", "device:7f"]', ["device:7f", "clock:"]],
  ["[]", []],
  ['{"clock:": 1}', undefined],
  ["clock:", undefined],
  [undefined, undefined],
])("the stored order %s", (stored, order) => {
  // "7f" and "device:7f" merge into one key. An empty list stays empty, as undefined would bring
  // the default order back.
  expect(readLayout(stored, "nothing readable")).toEqual({ order, wide: [] });
});

test("without an order, favourites come first, then the devices that are online", () => {
  const devices = Object.entries({ a: false, b: true, c: false, d: true }).map(([id, active]) => ({
    id,
    name: id,
    active,
  }));
  // "gone" has no device and is dropped, and d appears once although it is both a favourite and
  // online.
  expect(defaultOrder(devices, ["c", "gone", "d"])).toEqual(["device:c", "device:d", "device:b", "device:a"]);
});

// Small letters are keys whose records aren't loaded.
test.each([
  ["BCA", "xyBCAz"],
  ["CAB", "xCAyBz"],
  ["ACB", "xAyCBz"],
  ["ABC", "xAyBCz"],
])("a move to %s leaves the hidden keys where they are", (after, order) => {
  // In CAB, C moved up past B and A, so it lands right before A, and x, y and z keep their order.
  expect(reordered("xAyBCz".split(""), ["A", "B", "C"], after.split("")).join("")).toBe(order);
});
