/*
 * Checks the wording of meters and the reading of a sparse billing reply.
 */
import { expect, test } from "vitest";
import { palette } from "@/config/themes/Ks";
import { readBilling } from "./BillingApi";
import { fraction, meterColor, meterNote, meterValue } from "./billingWording";

// After `used` and `limit` come the expected value, note, fraction and colour, in the order of the
// functions below. 8 of 10 is exactly 0.8 and already warns, while 0.75 doesn't.
test.each([
  [8, 10, "8 of 10", "2 left", 0.8, palette.warning],
  [0, 0, "0 of 0", "At your plan limit", 0, palette.danger],
  [1500, 0, "1,500 of 0", "1500 over your plan", 1, palette.danger],
  [150_000, 200_000, "1,50,000 of 2,00,000", "50,000 left", 0.75, palette.accent],
  [4, -1, "4 · no limit", undefined, 0, palette.accent],
])("a meter at %i of %i", (used, limit, ...shown) =>
  expect([meterValue, meterNote, fraction, meterColor].map((of) => of({ used, limit }))).toEqual(shown),
);

test("a bare reply has no limits, and the present plan is no choice", () => {
  // Only "business" survives: "growth" is the present plan, 7 isn't a text id and "odd" isn't an
  // object.
  const plans = [{ id: "growth" }, { id: "business" }, { id: 7 }, "odd"];
  const { meters, choices } = readBilling({ account: {}, plan: { id: "growth" }, plans });
  expect(meters.devices).toEqual({ used: 0, limit: -1 });
  expect(choices).toEqual([{ id: "business", name: "business" }]);
});
