/*
 * Drives the weather service and its follower with a fake network and a fake clock. setUp gives
 * each test its own replies, a list of the addresses asked for, and a storage that outlives the
 * service, so that a second start() acts as a restart of the app. Tests change or delete replies
 * to make a single service fail.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { followWeather } from "./followWeather";
import { WeatherService, type Place } from "./WeatherService";

const hosts = { forecastUrl: "https://sky", airQualityUrl: "https://air", ipLocationUrl: "https://ip" };

/**
 * The position is refused unless a test passes one, which sends the service to the IP lookup.
 */
const setUp = (position = (): Promise<Place> => Promise.reject(new Error("refused"))) => {
  const replies: Record<string, unknown> = {
    ip: { latitude: 12.5, longitude: 77 },
    sky: { current: { temperature_2m: 21.4, relative_humidity_2m: 64.9, weather_code: 2 } },
    air: { current: { pm2_5: 12.1 } },
  };
  const asked: string[] = [];
  // The host of the address picks the reply, so the names in `hosts` must match the keys of
  // `replies`. A deleted key answers with 503.
  const fetch = async (url: string) => {
    asked.push(url);
    const reply = replies[new URL(url).host];
    return reply ? Response.json(reply) : new Response("", { status: 503 });
  };
  const storage = OvSecureStorage.untilClosed();
  const leaving = new AbortController();
  const start = () => new WeatherService({ stay: leaving.signal, storage, fetch, position, hosts });
  return { leaving, replies, asked, storage, start, service: start() };
};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("without a position the place comes from the IP address, and a restart shows the record for 30 minutes", async () => {
  const { service, asked, start } = setUp();
  const record = await service.current();
  expect(record).toMatchObject({ tempC: 21.4, feelsC: 0, humidity: 64, code: 2, isDay: true, pm25: 12.1 });
  expect(asked).toEqual([
    "https://ip/json/",
    "https://sky/v1/forecast?latitude=12.5&longitude=77&current=temperature_2m,relative_humidity_2m,apparent_temperature,is_day,weather_code,wind_speed_10m&wind_speed_unit=kmh&timezone=auto",
    "https://air/v1/air-quality?latitude=12.5&longitude=77&current=pm2_5",
  ]);

  // A record is fresh for less than 30 minutes. At 29 the restarted service answers from storage;
  // a minute later, at exactly 30, it asks all three addresses again.
  vi.advanceTimersByTime(29 * 60_000);
  expect(await start().current()).toEqual(record);
  expect(asked).toHaveLength(3);
  vi.advanceTimersByTime(60_000);
  await start().current();
  expect(asked).toHaveLength(6);
});

test("the air may fail alone; a failed forecast leaves the older record, marked", async () => {
  const { service, replies, asked } = setUp(async () => ({ latitude: 1, longitude: 2 }));
  delete replies["air"];
  const record = await service.current();
  expect(record).toMatchObject({ tempC: 21.4, pm25: undefined });
  expect(asked[0]).toContain("latitude=1&longitude=2");

  // The reply still comes with status 200, but a text in place of a number makes fromForecast
  // throw. The next call needs force, as the record is fresh and would be returned without a
  // fetch.
  replies["sky"] = { current: { temperature_2m: "warm" } };
  expect(await service.current({ force: true })).toBe(record);
  expect(service.state.getState()).toEqual({ record, hasFailed: true });
});

test("an answer that comes after a sign-out is kept nowhere", async () => {
  // The sign-out happens while the position is being asked for. The fetch still runs to its end
  // and succeeds, so it is the look at `stay` afterwards that keeps the record out.
  const { leaving, service, storage } = setUp(async () => (leaving.abort(), { latitude: 1, longitude: 2 }));
  expect(await service.current()).toBeUndefined();
  expect(await storage.getItem("ks_weather_cache")).toBeUndefined();
});

test("without weather it is asked for ever more rarely; with it, every twenty minutes", async () => {
  const record = await setUp().service.current();
  const began = Date.now();
  const calls: string[] = [];
  const { stop } = followWeather({
    // push returns the new length, so the first six calls find no weather and the seventh gets the
    // record.
    current: async ({ force } = {}) =>
      calls.push(`${(Date.now() - began) / 1000}${force ? "!" : ""}`) > 6 ? record : undefined,
  });
  await vi.advanceTimersByTimeAsync(2000_000);
  stop();
  await vi.advanceTimersByTimeAsync(2000_000);
  // The waits are 15, 30, 60, 120, 240 and again 240 seconds, then 1200 once there is weather. A !
  // marks a forced call. Nothing follows 1905, although the clock ran on for 2000 seconds after
  // stop().
  expect(calls).toEqual(["0", "15!", "45!", "105!", "225!", "465!", "705!", "1905"]);
});
