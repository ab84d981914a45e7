/*
 * Stores entries with Unfinished and checks who gets them back, when and how often. Storage in
 * memory outlives the instances, so a new Unfinished on the same storage acts as a new start of
 * the app, and a client with a new `stay` as a new sign-in. The `finish` mocks record what is
 * handed back.
 */
import { memoryStorage } from "@kestrin/client";
import { afterEach, expect, test, vi } from "vitest";
import { tellingTime } from "@/utils/serverTime";
import { clientOf } from "../account/testing";
import { Unfinished } from "./Unfinished";

afterEach(() => void vi.useRealTimers());

const minute = 60_000;

const dana = { userId: "dana", customerId: "plant" };

test.each([
  ["the same person", dana, 0, ["claim"]],
  ["the same person in another site", { ...dana, customerId: "warehouse" }, 0, []],
  ["somebody else", { ...dana, userId: "viktor" }, 0, []],
  ["nobody", undefined, 0, []],
  ["the same person, too late,", dana, 2 * minute, []],
])("%s finds what was under way as %o after %i ms: %j", async (_, user, later, found) => {
  const storage = memoryStorage();
  // A separate instance stores the entry, because `keep` marks its kind as begun and `takeUp` in
  // the same stay would skip it.
  await new Unfinished({ storage, client: clientOf(dana) }).keep("claim", "claim", minute);
  vi.useFakeTimers({ now: Date.now() + later });
  const needs = { storage, client: clientOf() };
  const unfinished = new Unfinished(needs);
  const finish = vi.fn<(kept: unknown) => Promise<void>>(async () => undefined);
  unfinished.onReturn("claim", finish);
  await unfinished.takeUp();
  needs.client = clientOf(user);
  // The first call puts the kind in `finishing` before it waits for storage, so the second passes
  // over it; the later call finds the entry deleted.
  await Promise.all([unfinished.takeUp(), unfinished.takeUp()]);
  await unfinished.takeUp();
  expect(finish.mock.calls).toEqual(found.map((kept) => [kept]));
});

test("what breaks off with its account waits for that, whatever others keep, drop or finish", async () => {
  let leaving = new AbortController();
  const needs = { storage: memoryStorage(), client: clientOf(dana) };
  const unfinished = new Unfinished(needs);
  const finish = vi.fn<(kept: unknown) => Promise<void>>(async () => undefined);
  const change = (next: typeof dana) => {
    leaving.abort();
    leaving = new AbortController();
    needs.client = { ...clientOf(next), stay: leaving.signal };
  };
  unfinished.onReturn("claim", finish);
  await unfinished.keep("claim", "pump", minute);

  let breakOff = () => {};
  change(dana);
  finish.mockReturnValueOnce(new Promise((resolve) => (breakOff = resolve)));
  const finishing = unfinished.takeUp();
  await vi.waitFor(() => expect(finish).toHaveBeenCalledOnce());
  // The stay ends while `finish` is pending. Its result, undefined, would otherwise count as done
  // and delete the entry.
  change({ userId: "viktor", customerId: "plant" });
  breakOff();
  await finishing;
  // The user's id is part of the entry's name, so neither this `keep` nor the `done` after it
  // touches "pump".
  await unfinished.keep("claim", "fan", minute);
  await unfinished.done("claim");

  change(dana);
  await unfinished.takeUp();
  expect(finish.mock.calls).toEqual([["pump"], ["pump"]]);
});

test("what fails is tried again at the next start, and what is still under way is left alone", async () => {
  const storage = memoryStorage();
  const finish = vi.fn<() => Promise<void>>().mockRejectedValueOnce(new Error("offline")).mockResolvedValue();
  const start = async () => {
    const unfinished = new Unfinished({ storage, client: clientOf(dana) });
    unfinished.onReturn("claim", finish);
    await unfinished.takeUp();
    return unfinished;
  };
  const first = await start();
  await first.keep("claim", {}, minute);
  await first.takeUp();
  expect(finish).not.toHaveBeenCalled();
  // The first start meets the rejection and leaves the entry, the second finishes and deletes it,
  // and the third finds nothing, so the count stays at 2.
  for (const times of [1, 2, 2]) {
    await start();
    expect(finish).toHaveBeenCalledTimes(times);
  }
});

test("what nobody has come back to in time is deleted, once a server has told the time", async () => {
  const entries = new Map<string, string>();
  const needs = { storage: memoryStorage(entries), client: clientOf(dana) };
  const unfinished = new Unfinished(needs);
  // A negative duration puts `until` a minute in the past, so this entry has expired as soon as it
  // is stored.
  await unfinished.keep("old draft", "Pump hall", -minute);
  await unfinished.keep("new draft", "Mill", minute);
  await tellingTime(async () => new Response("", { headers: { date: new Date().toUTCString() } }))("/");
  await unfinished.takeUp();
  expect([...entries.keys()]).toEqual([expect.stringContaining("new draft")]);
});

test("a phone whose clock jumps ahead loses nothing", async () => {
  const needs = { storage: memoryStorage(), client: clientOf(dana) };
  await new Unfinished(needs).keep("drafts", "Pump hall", minute);
  // Taken before the jump: by the phone's clock the entry would be 9,999 minutes too old, but by
  // this date it still has its minute.
  const date = new Date().toUTCString();
  vi.useFakeTimers({ now: Date.now() + 10_000 * minute });
  await tellingTime(async () => new Response("", { headers: { date } }))("/");
  expect(await new Unfinished(needs).left("drafts")).toBe("Pump hall");
});
