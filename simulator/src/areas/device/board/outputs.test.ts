/*
 * Tests how settings of outputs and inputs act on their signals, with the simulated clock moved by
 * hand. Signals can be read at any time, past or future, which the last test relies on.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";

const at = simulatorForTests();

const controller = () => {
  const { devices, clock } = at.simulator.world;
  const device = devices.named("KC8-1001")!;
  return {
    clock,
    setUp: (section: string, ...data: object[]) => device.callLocally("setConfig", { section, data }),
    turn: (index: number, value: number) => device.callLocally("setOutput", { index, value }),
    level: (key: string, time = clock.now()) => device.signals.get(key)!.at(time),
  };
};

test("an output that is taken out of use goes off and stays so", () => {
  const { setUp, turn, level } = controller();
  turn(6, 1);
  setUp("output", { id: 6, enable: 0 });
  expect(turn(6, 1)).toMatchObject({ status: "error" });
  expect(level("do6")).toBe(0);
});

test("a delayed output comes on late, unless it is switched off before; a jogged one goes off by itself", () => {
  const { setUp, turn, level, clock } = controller();
  // Outputs 6 and 7 get the delay mode and output 8 the jog mode. The time is in tenths of a
  // second, so 300 is 30 seconds.
  setUp("output", ...[1, 1, 2].map((type, at) => ({ id: 6 + at, type, delay_time: 300 })));
  const levels = () => ["do6", "do7", "do8"].map((key) => level(key));
  for (const index of [6, 7, 8]) turn(index, 1);
  // Cancels the delay that is still running, so output 7 stays off at the end.
  turn(7, 0);
  clock.advance(20_000);
  // After 20 seconds nothing is due yet; after 31 the delay of output 6 and the jog of output 8
  // have both ended.
  expect(levels()).toEqual([0, 0, 1]);
  clock.advance(11_000);
  expect(levels()).toEqual([1, 0, 0]);
});

test("an inverted input reads the other way from then on, and its past stays", () => {
  const { setUp, level, clock } = controller();
  // The later time lies ahead of the write, so its level must flip without the clock moving.
  const [earlier, later] = [clock.now() - 60_000, clock.now() + 60_000];
  const before = [level("di1", earlier), level("di1", later)];
  setUp("input", { id: 1, reverse: 1 });
  expect([level("di1", earlier), level("di1", later)]).toEqual([before[0], 1 - Number(before[1])]);
});
