/*
 * Tests rules and formulas, mostly on a whole simulated controller: settings are written by local
 * calls, the simulated clock is moved by hand, and signals are read at its current time. The last
 * table calls the evaluator directly, with one known name.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";
import { evaluate } from "./formula";

const at = simulatorForTests();
const controller = () => at.simulator.world.devices.named("KC8-1001")!;
const write = (section: string, data: unknown) => controller().callLocally("setConfig", { section, data });
const valueOf = (key: string) => controller().signals.get(key)!.at(at.simulator.clock.now());

test("a rule that is run switches, waits, pulses and counts", () => {
  // Indexes count from 0 here, so index 1 is "flag2" and "counter2", and index 7 is "do8". The
  // counter is set to 40 and then raised by one, which gives 41.
  const then_items = [
    { type: 19, index: 1, mode: 2 },
    { type: 28, index: 1, mode: 0, value: 40 },
    { type: 28, index: 1, mode: 1 },
    { type: 11, delay_ms: 60_000 },
    { type: 9, index: 7, mode: 3, pulse_ms: 60_000 },
  ];
  write("ifttt_rule", { id: 9, then_items });
  write("ifttt", { cmd: "run", ids: [9] });
  expect(["flag2", "counter2", "do8"].map(valueOf)).toEqual([1, 41, 0]);
  // The wait ends after 60 seconds and the pulse 60 seconds later, so the checks at 61 and 122
  // seconds fall just behind each change.
  at.simulator.clock.advance(61_000);
  expect(valueOf("do8")).toBe(1);
  at.simulator.clock.advance(61_000);
  expect(valueOf("do8")).toBe(0);
  expect(write("ifttt", { cmd: "run", ids: [10] })).toMatchObject({ status: "error" });
});

test("what rules can use follows a rename", () => {
  write("addon", [{ id: 1, name: "Belt" }]);
  expect(controller().settings("ifttt_source")).toMatchObject({ sources: { energy_names: ["Belt"] } });
});

test("the dock controller has something of every kind for its rules", () => {
  const { sources } = at.simulator.world.devices.named("KC8-1002")!.settings("ifttt_source") as {
    sources: object;
  };
  expect(Object.entries(sources).filter(([, count]) => count === 0)).toEqual([]);
});

test("a formula works only while the station that it names answers", () => {
  const result = (slave: number) => {
    // A write replaces the whole table, so each reply has exactly one row to compare.
    write("gmod", { rows: [{ id: 1, enable: 1, slave }] });
    write("expr", { exprs: [{ id: 1, enable: 1, formula: "g1 > 0" }] });
    return controller().settings("expr");
  };
  expect(result(2)).toMatchObject({ exprs: [{ ok: 1, value: 1 }] });
  expect(result(77)).toMatchObject({ exprs: [{ ok: 0 }] });
});

// With s1 as 4, the first gives 1 + 2 * -4 = -7. The undefined ones are an unknown name, a missing
// bracket, a leftover word, an infinite result and an empty formula.
test.each([
  ["1 + 2 * -s1", -7],
  ["(s1 - 1) > 2 && !0", 1],
  ["clamp(s1 * 50, 0, 100)", 100],
  ["s9 > 1", undefined],
  ["max(1, 2", undefined],
  ["1 2", undefined],
  ["1 / 0", undefined],
  ["", undefined],
])("%s gives %s", (formula, result) =>
  expect(evaluate(formula, (name) => (name === "s1" ? 4 : undefined))).toBe(result),
);
