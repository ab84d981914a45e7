import { onTestFinished, vi } from "vitest";

/** Lets the rest of a test live in a time zone. */
export const liveIn = (zone: string) => {
  vi.stubEnv("TZ", zone);
  onTestFinished(() => void vi.unstubAllEnvs());
};

/** A day in its time zone, and its number of hours. Code that handles days is tested with each of them. */
export const calendars: readonly [zone: string, day: string, hours: number][] = [
  ["Europe/Berlin", "2025-03-30", 23],
  ["Europe/Berlin", "2025-10-26", 25],
  ["America/Los_Angeles", "2025-03-09", 23],
  ["America/Los_Angeles", "2025-11-02", 25],
  // Midnight doesn't exist on this day.
  ["Asia/Beirut", "2025-03-30", 23],
  ["Asia/Kolkata", "2025-01-31", 24],
  ["Asia/Tokyo", "2025-12-31", 24],
];
