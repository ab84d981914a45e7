/*
 * Checks the online time, the slices and the percentage text against small worked numbers.
 */
import { expect, test } from "vitest";
import { percentText } from "../statusWords";
import { onlineIn, slicesOf } from "./availability";

test("the time before a device was watched counts neither for nor against it", () => {
  // The first outage ends before the measurement begins at 100 and takes nothing away. The second
  // takes 101 of the 300 measured, which leaves 199.
  const offline = [
    { from: 0, to: 50 },
    { from: 299, to: 400 },
  ];
  const uptime = {
    from: 0,
    to: 400,
    measuredFrom: 100,
    offline,
    wentOffline: 1,
    sessionDrops: 0,
    limited: false,
  };
  expect(onlineIn(uptime, uptime)).toEqual({ measured: 300, online: 199 });
  // Each slice is 100 long; the third loses just the 1 from 299 to 300 and is already "partly".
  expect(slicesOf(uptime, 4).map(({ state }) => state)).toEqual([
    "unmeasured",
    "online",
    "partly",
    "offline",
  ]);
});

test("a device that was away at all doesn't read 100", () => {
  // Plain rounding to one decimal would turn 99.999 into 100.
  expect([100, 99.999, 57.1].map(percentText)).toEqual(["100", "99.9", "57.1"]);
});
