/*
 * Checks how remembered devices are merged and then ordered.
 */
import { expect, test } from "vitest";
import { inFavouriteOrder, lastKnownDevices } from "./quickDevices";

test("the last known devices come from the copy and the local network, in the order of the favourites", () => {
  // The number 7 becomes the id "7", the text "true" doesn't count as active, and the entry
  // without an id is dropped.
  const copy = [
    { id: 7, name: null, active: "true" },
    { id: "a", name: "Pump", active: true },
    { name: "No id" },
  ];
  const known = lastKnownDevices(copy, [
    ["a", { name: "Old name" }],
    ["b", { name: "" }],
  ]);
  expect(inFavouriteOrder(known, ["b", "gone", "7", "a"])).toEqual([
    { id: "b", name: "b", active: false },
    { id: "7", name: "", active: false },
    { id: "a", name: "Pump", active: true },
  ]);
});
