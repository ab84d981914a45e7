/*
 * Checks the encrypted store on a real IndexedDB interface, through OvSecureStorage and directly
 * through Box. The helpers open the databases beside the app's code, to look at the raw bytes or
 * to take the key away. The tests share one database, so the entries of securedStorage are deleted
 * after each.
 */
import { openDB } from "idb";
import { afterEach, expect, test, vi } from "vitest";
import { boxKey } from "@/platform/boxKey";
import { Box } from "./Box";
import { OvSecureStorage } from "./OvSecureStorage";

/**
 * Decodes the sealed bytes as if they were text, so a value stored without encryption would show
 * up in the result.
 */
const stored = async () => {
  const database = await openDB("kestrin");
  const values = (await database.getAll("securedStorage")) as { data: ArrayBuffer }[];
  database.close();
  return values.map(({ data }) => new TextDecoder().decode(data)).join();
};

/**
 * Only the key goes; the entries sealed with it stay in the other database.
 */
const loseKey = async () => {
  const keys = await openDB("kestrin-keys");
  await keys.clear("keys");
  keys.close();
};

afterEach(async () => {
  const storage = await OvSecureStorage.createAppStorage();
  // keys() reads names without decrypting, so entries whose key was lost are deleted too.
  for (const key of await storage.keys()) await storage.deleteItem(key);
});

test("keeps entries from one start to the next, encrypted", async () => {
  const first = await OvSecureStorage.createAppStorage();
  await first.setItem("jwt_token", "a-secret");
  await first.setItem("gone", "soon");
  await first.deleteItem("gone");
  // A new instance reads the database again, so the value can't come from the memory of the first.
  const second = await OvSecureStorage.createAppStorage();
  expect(await second.getItem("jwt_token")).toBe("a-secret");
  expect(await second.keys()).toEqual(["jwt_token"]);
  expect(await stored()).not.toContain("a-secret");
});

test("a lost key means signed out, and the app works on with a new one", async () => {
  await (await OvSecureStorage.createAppStorage()).setItem("jwt_token", "old");
  await loseKey();
  const storage = await OvSecureStorage.createAppStorage();
  // The old entry can't be decrypted with the new key and therefore counts as absent, until the
  // next write replaces it.
  expect(await storage.getItem("jwt_token")).toBeUndefined();
  await storage.setItem("jwt_token", "new");
  expect(await (await OvSecureStorage.createAppStorage()).getItem("jwt_token")).toBe("new");
});

test("a key store in trouble leaves the stored session alone", async () => {
  await (await OvSecureStorage.createAppStorage()).setItem("jwt_token", "kept");
  const keys = await openDB("kestrin-keys");
  const key: unknown = await keys.get("keys", "key");
  await keys.clear("keys");
  // With the key gone a new one has to be generated. That fails here, and the start must reject
  // instead of treating the session as lost.
  const trouble = vi.spyOn(crypto.subtle, "generateKey").mockRejectedValue(new Error("key store busy"));
  try {
    await expect(OvSecureStorage.createAppStorage()).rejects.toThrow("key store busy");
  } finally {
    trouble.mockRestore();
    await keys.put("keys", key, "key");
    keys.close();
  }
  expect(await (await OvSecureStorage.createAppStorage()).getItem("jwt_token")).toBe("kept");
});

test("what was still being encrypted when a box is cleared goes with the rest", async () => {
  const box = new Box("ks_offline", await boxKey());
  const writing = box.setAll({ rooms: "x".repeat(100_000) });
  // clear waits its turn behind the write that is still encrypting, so it finds that entry and
  // removes it.
  await Promise.all([box.clear(), writing]);
  expect(await box.keys()).toEqual([]);
});

test("whoever reads finds what was written or deleted before, however soon", async () => {
  const box = new Box("ks_offline", await boxKey());
  await box.setAll({ devices: "of the former site" });
  // Neither change is awaited before the reads. get first queues an empty turn behind both, so it
  // sees their results.
  const changes = [box.setAll({ rooms: "x".repeat(100_000) }), box.setAll({ devices: undefined })];
  expect(await Promise.all([box.get("devices"), box.get("rooms")])).toEqual([
    undefined,
    expect.stringMatching(/^x+$/),
  ]);
  await Promise.all(changes);
});
