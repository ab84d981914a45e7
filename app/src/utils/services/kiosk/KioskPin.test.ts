/*
 * Checks the PIN lock against storage in memory: how wrong tries turn into waits, whose password
 * opens it, when it goes away and what happens if it can't be read. Where waits matter, only Date
 * is faked, so the hashing and its promises run for real. Some tests build a new lock for each
 * try, so whatever is remembered must come from the storage.
 */
import type { OrvantaClient } from "@kestrin/client";
import { afterEach, expect, test, vi } from "vitest";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { KioskPin } from "./KioskPin";
import { accounts, pinForTests } from "./testing";

afterEach(() => void vi.useRealTimers());
// Each guess is slow on purpose, and even slower on a busy machine.
vi.setConfig({ testTimeout: 30_000 });

const dana = accounts.account;
const withPin = async () => {
  const storage = new OvSecureStorage(inMemory());
  await pinForTests(storage).set("2580");
  return storage;
};
/**
 * Faked time moves only through this, so waits can be compared to the millisecond. A negative
 * number turns the clock back.
 */
const pass = (milliseconds: number) => void vi.setSystemTime(Date.now() + milliseconds);

test("wrong tries cost more and more time, also for an app that was started anew", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const storage = await withPin();
  const guess = (pin: string) => pinForTests(storage).check(pin);

  // Four wrong tries are free. The fifth costs 30_000 * 2 ** 0, and the sixth twice that.
  for (let i = 0; i < 4; i++) expect(await guess("0000")).toEqual({ isRight: false, wait: 0 });
  expect(await guess("0000")).toEqual({ isRight: false, wait: 30_000 });
  // During a wait even the right PIN isn't compared, so isRight is undefined and the count stays
  // at five.
  expect((await guess("2580")).isRight).toBeUndefined();
  pass(30_000);
  expect(await guess("0000")).toEqual({ isRight: false, wait: 60_000 });
  pass(60_000);
  expect((await guess("2580")).isRight).toBe(true);
  // The right PIN has set the count back to 0, so this is a first wrong try again.
  expect(await guess("0000")).toEqual({ isRight: false, wait: 0 });
});

test("a try while the clock was a month ahead shuts the lock for no longer than any other", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const pin = pinForTests(await withPin());
  const month = 30 * 24 * 3_600_000;
  pass(month);
  // This stores a time a month ahead, but a single wrong try allows a wait of 0, so the right PIN
  // passes once the clock is back.
  await pin.check("0000");
  pass(-month);
  expect((await pin.check("2580")).isRight).toBe(true);

  pass(month);
  for (let i = 0; i < 5; i++) await pin.check("0000");
  pass(-month);
  // The stored time is a month and 30 seconds ahead. It is cut to the wait that five wrong tries
  // allow and stored again; otherwise the 30 seconds would start over at each try.
  expect(await pin.check("2580")).toEqual({ wait: 30_000 });
  pass(30_000);
  expect((await pin.check("2580")).isRight).toBe(true);
});

test("a wrong password waits, and the third is the last of a day, so that nobody locks the account", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const storage = await withPin();
  const asked = vi.fn<(password: string) => Promise<boolean>>(async (password) => password === "right");
  const guess = (password: string) =>
    new KioskPin(storage, { ...accounts, isPassword: asked }).checkPassword(password);
  const day = 24 * 3_600_000;

  // The third wrong password is the one that waits a day. The right one in between never reaches
  // the mock, hence three calls in the end.
  for (const wait of [30_000, 30_000, day]) {
    expect(await guess("wrong")).toEqual({ isRight: false, wait });
    expect((await guess("right")).isRight).toBeUndefined();
    pass(wait === day ? 0 : wait);
  }
  expect(asked).toHaveBeenCalledTimes(3);
  pass(day);
  // A failed request puts the earlier count and time back. If it counted as a fourth try, the next
  // one would have to wait 30 seconds.
  asked.mockRejectedValueOnce(new Error("No network"));
  await expect(guess("right")).rejects.toThrow("No network");
  expect(await guess("right")).toEqual({ isRight: true, wait: 0 });
});

test("the password that opens is that of whoever set the PIN, also under a new address", async () => {
  const storage = await withPin();
  const asked = vi.fn<OrvantaClient["isPassword"]>(async () => true);
  // The first still has the owner's id and server, so the signed-in account is asked, with its new
  // address. On another server the same id proves nothing, and the stored owner is asked.
  const [renamed, elsewhere] = [
    { ...dana, sub: "meyer@kestrin.example" },
    { ...dana, server: "https://other.example" },
  ];
  for (const account of [renamed, elsewhere, { ...dana, userId: "2", sub: "lena@kestrin.example" }])
    await new KioskPin(storage, { ...accounts, account, isPassword: asked }).checkPassword("secret");
  expect(asked.mock.calls.map(([, owner]) => owner)).toEqual([renamed, dana, dana]);
});

// In the last case the id differs, but the same sub on the same server is enough to count as the
// owner.
test.each([
  ["stays when somebody else signs out", { ...dana, userId: "2", sub: "lena@kestrin.example" }, true],
  ["stays when somebody of another server does", { ...dana, server: "https://other.example" }, true],
  ["goes with whoever has set it, in another site too", { ...dana, userId: "3" }, false],
])("the lock %s", async (_, account, stays) => {
  const pin = new KioskPin(await withPin(), { ...accounts, account });
  await pin.leave();
  expect(await pin.isSet()).toBe(stays);
});

test("a link for a new password is mailed once an hour, however often it is asked for", async () => {
  const sendResetPasswordLink = vi.fn<() => Promise<void>>(async () => undefined);
  const pin = new KioskPin(await withPin(), { ...accounts, sendResetPasswordLink });
  // A failed mail doesn't start the hour. The loop then sends one and skips two, which makes two
  // calls with the failed one.
  sendResetPasswordLink.mockRejectedValueOnce(new Error("No network"));
  await expect(pin.sendPasswordLink()).rejects.toThrow("No network");
  for (let i = 0; i < 3; i++) await pin.sendPasswordLink();
  expect(sendResetPasswordLink).toHaveBeenCalledTimes(2);
  // It is reset together with the account.
  await pin.clear();
  await pin.sendPasswordLink();
  expect(sendResetPasswordLink).toHaveBeenCalledTimes(3);
});

test("many guesses at once are still many", async () => {
  const pin = pinForTests(await withPin());
  // Checks take turns: the fifth answer brings a wait, and the sixth try is refused because of it.
  // Side by side, all six could read a count of 0, and no wait would follow.
  const answers = await Promise.all(Array.from({ length: 6 }, () => pin.check("0000")));
  expect(answers.filter(({ wait }) => wait > 0)).toHaveLength(2);
});

test("the PIN can't be read back, and a lock that can't be read stays shut", async () => {
  const storage = await withPin();
  expect(await storage.getItem("ks_kiosk_pin")).not.toContain("2580");
  await storage.setItem("ks_kiosk_pin", "broken");
  const pin = pinForTests(storage);
  // That the entry exists is enough for isSet, but without a readable salt and hash no PIN
  // matches, not even the right one.
  expect(await pin.isSet()).toBe(true);
  expect((await pin.check("2580")).isRight).toBe(false);
});
