import { onTestFinished, vi } from "vitest";

/** Lets the rest of a test live in a time zone. */
export const liveIn = (zone: string) => {
  vi.stubEnv("TZ", zone);
  onTestFinished(() => void vi.unstubAllEnvs());
};

/** A day in its zone, and how many hours it has. Whatever makes days is tried with each of them. */
export const calendars: readonly [zone: string, day: string, hours: number][] = [
  ["Europe/Berlin", "2025-03-30", 23],
  ["Europe/Berlin", "2025-10-26", 25],
  ["America/Los_Angeles", "2025-03-09", 23],
  ["America/Los_Angeles", "2025-11-02", 25],
  // There midnight is left out.
  ["Asia/Beirut", "2025-03-30", 23],
  ["Asia/Kolkata", "2025-01-31", 24],
  ["Asia/Tokyo", "2025-12-31", 24],
];
