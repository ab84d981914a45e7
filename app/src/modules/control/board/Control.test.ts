/*
 * Pins down how a Control merges changes, sends them one at a time and settles them against what
 * is read from the device. Time is faked, and each command stays open until the test answers it,
 * so the order of replies, reads and pauses is exact.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Control } from "./Control";

interface Lamp {
  bri: number;
  hue: number;
}

/**
 * Starts from a finished read, so each test has a known state of `bri` 10 and `hue` 0 to change or
 * to go back to.
 */
const wire = async () => {
  const sent: { change: Partial<Lamp>; resolve: (reply?: unknown) => void; reject: () => void }[] = [];
  const onFailed = vi.fn();
  const control = new Control<Lamp>({
    send: (change) => new Promise((resolve, reject) => void sent.push({ change, resolve, reject })),
    onFailed,
  });
  await control.read(Promise.resolve({ bri: 10, hue: 0 }));
  return { control, sent, onFailed, shown: () => control.view.getState().shown };
};
const answerAfter = (milliseconds: number, lamp: Lamp) =>
  new Promise<Lamp>((resolve) => void setTimeout(resolve, milliseconds, lamp));
/**
 * Without an argument no time passes, but the steps that wait for a settled promise get to run.
 */
const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("changes without a pause go out as one command with all their fields", async () => {
  const { control, sent } = await wire();
  // Each change comes 100 ms after the one before, within the pause of 110, so the pause starts
  // again. The last is made at 200 and goes out at 310, with `bri` 30 in place of 20.
  for (const change of [{ bri: 20 }, { bri: 30 }, { hue: 120 }]) {
    control.setAfter(110, change);
    await pass(100);
  }
  expect(sent).toEqual([]);
  await pass(10);
  expect(sent.map(({ change }) => change)).toEqual([{ bri: 30, hue: 120 }]);
});

test("the last of the changes made during a command follows it", async () => {
  const { control, sent, shown } = await wire();
  // 20 goes out at once. 30 and 40 wait for its reply, and 40 replaces 30, which is never sent.
  for (const bri of [20, 30, 40]) void control.set({ bri });
  expect(sent).toHaveLength(1);
  sent[0]!.resolve();
  await pass();
  expect(sent.map(({ change }) => change.bri)).toEqual([20, 40]);
  expect(shown().bri).toBe(40);
});

test("what fails goes back, and is told once", async () => {
  const { control, sent, shown, onFailed } = await wire();
  void control.set({ bri: 20 });
  void control.set({ hue: 120 });
  // The second command doesn't exist until the first has been answered, so they are rejected in
  // turn.
  for (const at of [0, 1]) {
    sent[at]!.reject();
    await pass();
  }
  expect(shown()).toEqual({ bri: 10, hue: 0 });
  expect(onFailed).toHaveBeenCalledOnce();
});

// Both reads begin before the command, so neither may bring `bri` back to 10. The newer read lands
// at 200 ms with `hue` 60, and the older one at 300 can't replace that with 30.
test("a slow read undoes no command, and no newer read", async () => {
  const { control, sent, shown } = await wire();
  void control.read(answerAfter(300, { bri: 10, hue: 30 }));
  void control.read(answerAfter(200, { bri: 10, hue: 60 }));
  void control.set({ bri: 20 });
  sent[0]!.resolve();
  await pass(300);
  expect(shown()).toEqual({ bri: 20, hue: 60 });
});

test("a slider that was dragged there and back shows what the device says at the next read", async () => {
  const { control, shown } = await wire();
  // The value held is the one already shown, so there is no change to protect from the next read.
  control.hold({ bri: 10 });
  await control.read(Promise.resolve({ bri: 40, hue: 0 }));
  expect(shown().bri).toBe(40);
});

test("after a failed read the state is unknown", async () => {
  const { control } = await wire();
  await control.read(Promise.reject(new Error("No answer")));
  expect(control.view.getState()).toEqual({ shown: {}, reading: "failed", isBusy: false });
});

test("a page that closes during the pause sends nothing", async () => {
  const { control, sent } = await wire();
  control.setAfter(120, { bri: 20 });
  control.cancel();
  await pass(500);
  expect(sent).toEqual([]);
});
