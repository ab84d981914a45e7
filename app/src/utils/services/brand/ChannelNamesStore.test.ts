import { pause } from "@kestrin/client";
import { expect, test } from "vitest";
import { clientOf } from "../account/testing";
import { ChannelNamesStore } from "./ChannelNamesStore";

const gate = { key: "do7", name: "Gate lock", confirm: true };

test.each([
  ["is away", false, () => new Promise<never>(() => undefined)],
  ["fails", true, () => Promise.reject(new Error("busy"))],
])("while the cloud %s, what the phone has kept names a device", async (_, isThere, answer) => {
  const offlineCache = { get: async () => ({ at: new Date(), data: { hall: [gate] } }), put: async () => {} };
  const backend = { get: answer, put: answer };
  const names = new ChannelNamesStore(backend, clientOf(), { offlineCache, isCloudThere: () => isThere });
  expect(await names.load(["hall"])).toEqual(new Map([["hall", [gate]]]));
  expect([names.nameOf("hall do7"), names.isUnread("hall do7")]).toEqual(["Gate lock", false]);
  // If this counted as "no names", a lock would open without a question.
  await expect(names.load(["other"])).rejects.toBeInstanceOf(Error);
  expect(names.isUnread("other do1")).toBe(true);
});

test("an answer that comes late replaces the names that the phone had kept", async () => {
  const offlineCache = { get: async () => ({ at: new Date(), data: { hall: [] } }), put: async () => {} };
  const answer = () => pause(600).then(() => ({ channels: { hall: [gate] } }));
  const names = new ChannelNamesStore({ get: answer, put: answer }, clientOf(), {
    offlineCache,
    isCloudThere: () => true,
  });
  expect(await names.load(["hall"], false)).toEqual(new Map([["hall", []]]));
  // Otherwise the lock would open without a question.
  await expect.poll(() => names.nameOf("hall do7")).toBe("Gate lock");
});
