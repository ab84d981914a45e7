import { memoryStorage } from "@kestrin/client";
import { afterEach, expect, test, vi } from "vitest";
import { Unfinished } from "./Unfinished";

afterEach(() => void vi.useRealTimers());

const minute = 60_000;

test.each([
  ["the same person", "dana", 0, ["claim"]],
  ["somebody else", "viktor", 0, []],
  ["nobody", undefined, 0, []],
  ["the same person, too late,", "dana", 2 * minute, []],
])("%s finds what was under way as %s after %i ms: %j", async (_, userId, later, found) => {
  const storage = memoryStorage();
  await new Unfinished({ storage, userId: () => "dana" }).keep("claim", "claim", minute);
  vi.useFakeTimers({ now: Date.now() + later });
  let isRestored = false;
  const unfinished = new Unfinished({ storage, userId: () => (isRestored ? userId : undefined) });
  const finish = vi.fn<(kept: unknown) => Promise<void>>(async () => undefined);
  unfinished.onReturn("claim", finish);
  await unfinished.takeUp();
  isRestored = true;
  await Promise.all([unfinished.takeUp(), unfinished.takeUp()]);
  await unfinished.takeUp();
  expect(finish.mock.calls).toEqual(found.map((kept) => [kept]));
});

test("what fails is tried again at the next start, and what is still under way is left alone", async () => {
  const storage = memoryStorage();
  const finish = vi.fn<() => Promise<void>>().mockRejectedValueOnce(new Error("offline")).mockResolvedValue();
  const start = async () => {
    const unfinished = new Unfinished({ storage, userId: () => "dana" });
    unfinished.onReturn("claim", finish);
    await unfinished.takeUp();
    return unfinished;
  };
  const first = await start();
  await first.keep("claim", {}, minute);
  await first.takeUp();
  expect(finish).not.toHaveBeenCalled();
  for (const times of [1, 2, 2]) {
    await start();
    expect(finish).toHaveBeenCalledTimes(times);
  }
});
