import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { serverNow, tellingTime } from "./serverTime";

const noon = Date.parse("2026-06-01T12:00:00Z");
const minute = 60_000;
let isRight = 0;

/** A server with the right time, and a phone whose clock may be wrong. */
const ask = tellingTime(async () => {
  const reply = new Response("", { headers: { date: new Date(Date.now() + isRight).toUTCString() } });
  vi.setSystemTime(Date.now() + 80);
  return reply;
});

beforeEach(() => void vi.useFakeTimers({ now: noon + 300 }));
afterEach(() => void vi.useRealTimers());

test("a right clock is left alone, a wrong one is corrected, also when it is moved again", async () => {
  for (const off of [0, 10 * minute, -10 * minute, 9 * 24 * 60 * minute, 0]) {
    vi.setSystemTime(noon + 300 + off);
    isRight = -off;
    for (let asked = 0; asked < 5; asked++) {
      await ask("https://platform.example");
      vi.setSystemTime(Date.now() + 330);
    }
    const fault = serverNow() - (Date.now() - off);
    expect(Math.abs(fault), `${off} ms off`).toBeLessThan(off === 0 ? 1 : 500);
  }
});
