/*
 * Asks for a key repeatedly, each time through a new Unfinished, so a repeated key can only come
 * from the shared storage. The counter in `made` shows when a new one was made.
 */
import { expect, test } from "vitest";
import { clientOf } from "../account/testing";
import { forgetKey, keyUnderWay } from "./keyUnderWay";
import { OvSecureStorage } from "./OvSecureStorage";
import { Unfinished } from "./Unfinished";

test("a set-up goes on with the key that the authenticator app has, until it is done, and only for its user", async () => {
  const storage = OvSecureStorage.untilClosed();
  /** A start of the app. */
  const start = (userId: string) => new Unfinished({ storage, client: clientOf({ userId }) });
  let made = 0;
  const key = (userId: string) =>
    keyUnderWay(start(userId), "backend", async () => ({ secret: `key ${++made}` }));
  expect([await key("dana"), await key("dana")]).toEqual([{ secret: "key 1" }, { secret: "key 1" }]);
  expect(await key("tom")).toEqual({ secret: "key 2" });
  // `forgetKey` doesn't wait for its deletion, so the next call relies on the storage handling
  // that before the read.
  forgetKey(start("tom"), "backend");
  expect(await key("tom")).toEqual({ secret: "key 3" });
});
