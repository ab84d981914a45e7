/*
 * Drives `OffWins` over a fake line on which the test gives each answer by hand, and so decides
 * which command is answered first. `flip` records a command the moment it is sent, `answer` ends
 * it, and `commands` lists what went out so far.
 */
import { expect, test } from "vitest";
import { OffWins } from "./OffWins";

/** What reaches the device, when every answer comes as the test says. */
const line = () => {
  const sent: { on: boolean; answer: (isDone: boolean) => void }[] = [];
  const offWins = new OffWins();
  const flip = (on: boolean) =>
    offWins.send(on, () => {
      const answered = new Promise<boolean>((answer) => void sent.push({ on, answer }));
      return answered.then((isDone) => (isDone ? "done" : Promise.reject(new Error("No answer"))));
    });
  // A repeat is sent some promise steps after the last answer. A timer runs only once those are
  // through, so a missing or surplus "off" shows.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  return { sent, flip, settle, commands: () => sent.map(({ on }) => on) };
};

test.each([true, false])(
  "an off that may have overtaken its on is sent again (on done: %s)",
  async (isDone) => {
    const { sent, flip, settle, commands } = line();
    const [on, off] = [flip(true), flip(false)];
    sent[1]?.answer(true);
    expect(await off).toBe("done");
    expect(commands()).toEqual([true, false]);
    sent[0]?.answer(isDone);
    await on.catch(() => undefined);
    await settle();
    expect(commands()).toEqual([true, false, false]);
  },
);

test("nothing is repeated that came in order, or that people have taken back since", async () => {
  const ordered = line();
  const flips = [ordered.flip(true), ordered.flip(false)];
  for (const { answer } of ordered.sent) answer(true);
  await Promise.all(flips);
  await ordered.settle();
  expect(ordered.commands()).toEqual([true, false]);

  // Here the "off" is answered first, so its repeat waits for the first "on". The newer "on" goes
  // out meanwhile, and the repeat is dropped: two "on" and one "off".
  const { sent, flip, settle, commands } = line();
  const off = [flip(true), flip(false)][1];
  sent[1]?.answer(true);
  await off;
  void flip(true);
  for (const { answer } of sent) answer(true);
  await settle();
  expect(commands()).toEqual([true, false, true]);
});
