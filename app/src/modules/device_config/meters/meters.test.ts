/*
 * Checks what the two meter pages send for a slot after some edits. Both tables of cases run
 * through one helper that reads the slot, merges the edits into it and writes it.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { controllerAnswering } from "../testing";
import { energyMeterSettings } from "./energy/energyMeterSettings";
import { meterSettings } from "./meterSettings";

/**
 * The read is the first request, so the saved data are in the second, `asked[1]`.
 */
const sent = async (
  settings: Pick<typeof meterSettings, "read" | "write">,
  slot: JsonObject,
  edits: JsonObject,
) => {
  const { rpc, asked } = controllerAnswering(() => ({ data: [slot] }));
  const before = await settings.read(rpc);
  await settings.write(rpc, [{ ...before[0], ...edits }], before);
  return asked[1]?.["data"];
};

// In the first case type 1 becomes 8: the emptied pin goes out as the 16 that was read, and the
// address starts from 1. In the last, type 13 has none of these fields, and toEqual passes over
// keys that are undefined.
test.each([
  [
    { type: 1, gpio: 16, gpio2: 17, later: 1 },
    { gpio: "", type: 8 },
    { type: 8, gpio: 16, gpio2: 17, addr: 1, later: 1 },
  ],
  [{ type: 2 }, { name: " a ", calibration: 1.05 }, { name: " a ", type: 2, gpio: 0, calibration: 1.05 }],
  [{ type: "13" }, {}, { type: 13 }],
])("the hub's page sends %j, changed by %j, whole", async (slot, edits, wire) => {
  expect(await sent(meterSettings, slot, edits)).toEqual([{ id: 1, name: "", ...wire }]);
});

// The key `later` isn't expected here, and an emptied address returns to the 9 that was read.
test.each([
  [{ type: 3, calibration: 1.05, later: 1 }, { name: " a " }, { name: "a", calibration: 1.05 }],
  [{ type: 3, calibration: 1.05 }, { calibration: 98 }, { calibration: 98 }],
  [{ type: 2 }, {}, { calibration: 100 }],
  [{ type: 7 }, {}, { addr: 1 }],
  [{ type: 7, addr: 9 }, { addr: "" }, { addr: 9 }],
])("the energy monitor's page sends nine keys of %j, changed by %j", async (slot, edits, wire) => {
  const blank = { id: 1, name: "", enable: 0, addr: 0, gpio: 0, gpio2: 0, unit: 0, calibration: 0 };
  expect(await sent(energyMeterSettings, slot, edits)).toEqual([{ ...blank, type: slot.type, ...wire }]);
});
