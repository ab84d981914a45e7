/*
 * Drives UpdateTracker through fake time, with notifications, firmware readings and storage
 * replaced by in-memory fakes. The tests move the clock in steps of the 12 second check and
 * compare the notification titles, the stored updates and the number of timers left.
 */
import { OrvantaError } from "@kestrin/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { trackedStatus } from "./otaWording";
import { UpdateTracker } from "./UpdateTracker";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const trackerOver = (readFirmware: (deviceId: string) => Promise<string | undefined>) => {
  // Keyed by notification id, so a later title replaces the earlier one. A Map keeps the place of
  // an overwritten key, which is why titles()[1] stays the second device.
  const shown = new Map<number, string>();
  const show = async (id: number, _text: string, _deviceId: string, title: string) =>
    void shown.set(id, title);
  const ongoing = {
    // Reads the device id as a number in base 36, which gives pump, fan and van different ids.
    idFor: (key: string) => Number.parseInt(key.slice("update:".length), 36),
    progress: show,
    finish: show,
    cancel: async (id: number) => void shown.delete(id),
  };
  let running: unknown;
  const start = () =>
    new UpdateTracker({
      ongoing,
      readFirmware,
      onUpdated: () => undefined,
      // The clone is a snapshot of plain data, as a new start of the app would find it.
      keep: (now) => void (running = structuredClone(now)),
    });
  return { tracker: start(), start, kept: () => running, titles: () => [...shown.values()] };
};

test("each device ends as updated or late, and then nothing is asked any more", async () => {
  const reports: Record<string, string | undefined> = { pump: "2.0", fan: "v2.0" };
  const { tracker, titles } = trackerOver(async (id) => reports[id]);
  tracker.track("pump", "Pump", "2.0");
  tracker.track("fan", "Fan", "2.0");
  // At the first check the pump matches and is done. The fan's "v2.0" isn't exactly "2.0", so it
  // goes on waiting.
  await vi.advanceTimersByTimeAsync(12_000);
  reports["fan"] = undefined;
  // 12 + 336 = 348 seconds, one check before the limit of 360. The fan now reports nothing, yet
  // its last known version stays.
  await vi.advanceTimersByTimeAsync(336_000);
  expect(titles()).toEqual(["Pump is updated", "Updating Fan"]);
  expect(tracker.of("fan")?.reported).toBe("v2.0");
  expect(trackedStatus(tracker.of("fan")!).text).toContain("348 s of 6 min");
  await vi.advanceTimersByTimeAsync(12_000);
  expect([titles()[1], vi.getTimerCount()]).toEqual(["Fan has not reported the update yet", 0]);
  tracker.clear();
  expect(titles()).toEqual([]);
});

test("a late answer neither revives a stopped update nor ends a newer one", async () => {
  const { tracker, titles } = trackerOver(() => new Promise((answer) => setTimeout(answer, 1000, "2.0")));
  tracker.track("pump", "Pump", "2.0");
  tracker.track("fan", "Fan", "2.0");
  // The check at 12 s asks for the pump first, and the answer is due at 13 s. Both changes below
  // fall in between, so the tracker finds other entries than it asked for and drops the answers.
  await vi.advanceTimersByTimeAsync(12_500);
  tracker.stop("pump");
  tracker.track("fan", "Fan", "3.0");
  await vi.advanceTimersByTimeAsync(2000);
  expect([titles(), tracker.of("fan")?.version]).toEqual([["Updating Fan"], "3.0"]);
});

test("after a new start each update that was running ends as well, however late", async () => {
  const reports: Record<string, string | undefined> = { pump: "1.0", fan: "1.0", van: "2.0" };
  let isAway = false;
  const { tracker, start, kept, titles } = trackerOver(async (id) => {
    if (isAway) throw new OrvantaError("Unable to connect", { errorCode: "general" });
    return reports[id];
  });
  for (const [id, name] of Object.entries({ pump: "Pump", fan: "Fan", van: "Van" }))
    tracker.track(id, name, "2.0");
  await vi.advanceTimersByTimeAsync(12_000);
  // The phone ends the app.
  vi.clearAllTimers();
  const ended = vi.fn<() => void>();
  // The first check of the new tracker still reads "1.0" for the pump, because the report changes
  // after this call. Both trackers share the notifications, so the van's title remains although a
  // finished update isn't stored.
  void start().resume(kept()).then(ended);
  reports["pump"] = "2.0";
  await vi.advanceTimersByTimeAsync(12_000);
  expect([titles(), ended.mock.calls.length]).toEqual([
    ["Pump is updated", "Updating Fan", "Van is updated"],
    0,
  ]);
  // An hour later the fan is far beyond six minutes, but an unanswered request can't make it late.
  // The first answered check does.
  vi.setSystemTime(Date.now() + 3_600_000);
  isAway = true;
  await vi.advanceTimersByTimeAsync(12_000);
  expect(titles()[1]).toBe("Updating Fan");
  isAway = false;
  await vi.advanceTimersByTimeAsync(12_000);
  expect(titles()[1]).toBe("Fan has not reported the update yet");
  expect([ended.mock.calls.length, kept(), vi.getTimerCount()]).toEqual([1, [], 0]);
});
