/*
 * Checks that storedChannelNames, told that the cloud is unreachable, answers from the offline
 * cache alone. The source's load never settles, so waiting for it would hang the test.
 */
import { expect, test, vi } from "vitest";
import { storedChannelNames, type NameSources } from "./storedChannelNames";

test("without the cloud a switch waits for no names, and a device of which none were kept has unknown marks", async () => {
  vi.useFakeTimers();
  const gate = { key: "do7", name: "Gate 2", confirm: true };
  const sources = {
    channelNames: { load: () => new Promise(() => undefined) },
    offlineCache: { get: async () => ({ data: { kept: [gate] }, at: 0 }), put: async () => undefined },
  } as unknown as NameSources;
  const loading = storedChannelNames(sources, false).load(["kept", "other"]);
  await vi.advanceTimersByTimeAsync(0);
  vi.useRealTimers();
  // The device without kept names is missing from the map, not present with an empty list.
  expect(await loading).toEqual(new Map([["kept", [gate]]]));
});
