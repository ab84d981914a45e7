/*
 * Checks the look by day and by night, comparing only the fields that a row names.
 */
import { expect, test } from "vitest";
import { defaultKiosk } from "@/utils/services/kiosk/KioskConfig";
import { saverLook } from "./saverLook";

// By default hour 6 is still night and 7 no longer is. The last row starts the night at 7, too,
// which leaves no night at all.
test.each([
  [{ dimLevel: 0.2 }, 12, { style: "aurora", brightness: 0.35, glows: true, isBlank: false }],
  [{ dimLevel: 1 }, 23, { style: "black", brightness: 0.4, glows: false, isBlank: false }],
  [{ nightBlackout: true }, 6, { isBlank: true }],
  [{ nightBlackout: true, saverStyle: "starfield" }, 7, { style: "starfield", glows: false, isBlank: false }],
  [{ nightStart: 7 }, 7, { style: "aurora" }],
] as const)("with %j at %i o'clock", (chosen, hour, look) => {
  const config = { ...defaultKiosk, nightModeEnabled: true, ...chosen };
  expect(saverLook(config, new Date(2025, 2, 5, hour))).toMatchObject(look);
});
