/*
 * Checks how slot lists are read and when the wait for a remote control ends. The learning test
 * replaces the device's reply and the clock, then counts the requests.
 */
import type { OrvantaClient } from "@kestrin/client";
import { afterEach, expect, test, vi } from "vitest";
import { readSlots, remoteOf } from "./RemoteApi";

afterEach(() => vi.useRealTimers());

test("a row without an id is left out; an odd one fails them all", () => {
  // Slot 6 has no state and so counts as empty.
  expect(readSlots({ rows: [{ id: 5, state: 2 }, { id: 6 }, { state: 1 }, 7] }, "ir")).toEqual([
    { kind: "ir", id: 5, learned: true },
    { kind: "ir", id: 6, learned: false },
  ]);
  expect(() => readSlots({ rows: [{ id: 1, state: "1" }] }, "ir")).toThrow("can't be read");
  expect(() => readSlots({}, "ir")).toThrow("no slots");
});

test.each([
  ["pending", true, 18],
  ["idle", true, 1],
  ["pending", false, 0],
])("polls that answer %s, with the page open: %s, end after %d", async (status, isOpen, polls) => {
  vi.useFakeTimers();
  // The first reply answers the learn command, which throws unless it gets "pending"; later
  // replies answer the polls.
  const ask = vi
    .fn<() => Promise<unknown>>(async () => ({ status }))
    .mockResolvedValueOnce({ status: "pending" });
  const client = {
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: ask }),
  } as unknown as OrvantaClient;
  const learning = remoteOf(client, "id").learn({ kind: "rf", id: 1, learned: false }, () => isOpen);
  // Eighteen polls at 700 ms take 12.6 seconds, so this outlasts the longest case.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await learning).toBe(false);
  expect(ask).toHaveBeenCalledTimes(1 + polls);
});
