/*
 * Checks what an error report may contain and when it leaves the phone. The table runs single
 * texts through the cleaning, and the last test takes reports through storage, the limit a minute,
 * the age limit and a restart.
 */
import { afterEach, expect, test, vi } from "vitest";
import { OvLogger } from "../logger/OvLogger";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { ErrorReporter, type ErrorReport } from "./ErrorReporter";
import { withoutSecrets } from "./withoutSecrets";

afterEach(() => void vi.useRealTimers());

test.each([
  ["Bearer eyJhbGciOi.eyJzdWIi.c2ln was refused", "Bearer … was refused"],
  ["token eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiIxIn0.abc expired", "token … expired"],
  ["GET https://plant.example:8080/api/noauth/qr?secret=s3cr3t failed", "GET /api/noauth/qr failed"],
  ["kestrin://device/7?code=1 is odd", "/7 is odd"],
  ["no route for /login?redirect=%2Fhome&secret=abc", "no route for /login?redirect=…&secret=…"],
  ["at send (https://app.example/assets/main.js?v=3:10:21)", "at send (/assets/main.js:10:21)"],
  ['{"password":"hunter2","name":"Pump"}', '{"password":"…","name":"Pump"}'],
  ["dana@kestrin.example at 192.168.1.20", "… at …"],
  ["key 9f86d081884c7d659a2feaa0c55ad015a3bf4f1b2b0b822c", "key …"],
  [
    "device 784f394c-42b6-435a-983c-b7beff2784f9 has no outputs",
    "device 784f394c-42b6-435a-983c-b7beff2784f9 has no outputs",
  ],
])("%s", (text, cleaned) => {
  expect(withoutSecrets(text)).toBe(cleaned);
});

test("reports wait until they may go, at most ten a minute, and none older than a week", async () => {
  // Only the date is faked, so promises still settle by themselves.
  vi.useFakeTimers({ toFake: ["Date"] });
  const storage = new OvSecureStorage(inMemory());
  const sent: ErrorReport[] = [];
  let mayGo = false;
  const start = () =>
    new ErrorReporter({
      storage,
      logger: new OvLogger(),
      version: "1.0.0",
      phoneModel: async () => "Phone",
      // `push` returns the new length, so a sent batch gives true and is then removed from
      // storage. False leaves it stored.
      send: async (reports) => mayGo && sent.push(...reports) > 0,
    });

  const reporter = start();
  reporter.report(new Error("old"));
  // `report` returns before anything is stored. The flush takes its turn after it, so waiting for
  // it is enough.
  await reporter.flush();
  // Eight days exceed the seven that a report is kept.
  vi.setSystemTime(Date.now() + 8 * 86_400_000);
  for (let i = 0; i < 15; i++) reporter.report(new TypeError(`fault ${i}`));
  await reporter.flush();
  expect(sent).toEqual([]);

  mayGo = true;
  // A new reporter on the same storage stands for a restart of the app.
  await start().flush();
  expect(sent.map(({ message }) => message)).toEqual(Array.from({ length: 10 }, (_, i) => `fault ${i}`));
  await start().flush();
  expect(sent).toHaveLength(10);
});
