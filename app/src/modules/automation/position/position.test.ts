/*
 * Tests when the location stream starts, stops and reports, against a phone, a backend and a
 * consent that are all played by one changeable `world`. A test alters `world`, calls `sync` or
 * sends positions to the open streams, and then looks at the streams, the posts or the offers. The
 * clock is faked, so waits of minutes or hours pass at once and the throttling can be checked to
 * the second.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import type { Access } from "@/platform/access";
import type { Position } from "@/platform/position";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { GeofenceBackgroundService } from "./GeofenceBackgroundService";
import { report, type Phone } from "./report";

const here = { latitude: 20, longitude: 78, accuracy: 30 };
const refusal = (status: number) => new KestrinBackendException(status, "");
/**
 * Runs the timers that are already due and the promises behind them, without moving the clock.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);

const setUp = () => {
  // `get` answers any path with this whole object, so it serves the look-up of automations and
  // that of homes alike. Changes made by a test therefore count from the next `sync`.
  const world = {
    access: "granted" as Access,
    automations: [{ kind: "geofence", enabled: true }],
    homes: [] as object[],
    streams: new Set<(position: Position) => void>(),
    /** In the background, where the phone doesn't let a stream start. */
    isBehind: false,
    consent: "yes" as "yes" | "no" | "wall" | undefined,
  };
  const offer = vi.fn<(accept: () => void) => void>();
  const backend = {
    get: vi.fn<(path: string) => Promise<unknown>>(async () => world),
    post: vi.fn<(path: string, body?: unknown) => Promise<unknown>>(async () => ({})),
  };
  const phone = {
    positionAccess: vi.fn<Phone["positionAccess"]>(async () => world.access),
    // Asking grants access for good, so later calls of `positionAccess` see it too.
    askForPosition: async () => (world.access = "granted" as const),
    currentPosition: vi.fn<Phone["currentPosition"]>(async () => here),
    async followPosition(_wish: unknown, hear: (position: Position) => void, onRefused: () => void) {
      // The refusal comes by a timer, after the stream has seemed to open. Tests need `settled`
      // before the service knows of it.
      if (world.isBehind) setTimeout(onRefused);
      else world.streams.add(hear);
      // Ending a stream removes its listener, so the size of `streams` is the number that are
      // open.
      return async () => void world.streams.delete(hear);
    },
  };
  return {
    world,
    backend,
    phone,
    offer,
    service: new GeofenceBackgroundService(backend, phone, {
      given: async () => world.consent,
      // Writes the answer back to `world`, where the next `given` reads it: declining or merely
      // being offered leaves "no".
      set: async (agreed) => void (world.consent = agreed ? "yes" : "no"),
      offer,
    }),
  };
};

// Must come before `setUp`, so that the service's times and timers all follow the faked clock.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

describe("the stream", () => {
  it("runs once however often it is asked for, while an automation or a home needs it", async () => {
    const { world, service } = setUp();
    // The calls take turns, so the second finds the stream of the first and opens none.
    expect(await Promise.all([service.sync(), service.sync()])).toEqual([true, true]);
    expect(world.streams.size).toBe(1);
    world.automations = [{ kind: "geofence", enabled: false }];
    world.homes = [{ sharing: true, home: { lat: 0, lng: 0 } }];
    expect(await service.sync()).toBe(true);
    // A home without coordinates doesn't need the phone's place, even if it is shared, so nothing
    // is left to keep the stream.
    world.homes = [{ sharing: true, home: {} }];
    expect([await service.sync(), world.streams.size]).toEqual([false, 0]);
  });

  it("asks for access only when it may", async () => {
    const { world, service } = setUp();
    world.access = "refused";
    expect([await service.sync(), await service.sync({ ask: true })]).toEqual([false, true]);
  });

  it("starts at the next look when the phone has refused it", async () => {
    const { world, service } = setUp();
    world.isBehind = true;
    await service.sync();
    await settled();
    world.isBehind = false;
    expect([await service.sync(), world.streams.size]).toEqual([true, 1]);
  });

  it("isn't opened by a sync that a stop overtook", async () => {
    const { world, backend, phone, service } = setUp();
    // The stop comes while the first `sync` is still checking access. Both calls began before it,
    // so neither may open a stream, whereas the later one may.
    phone.positionAccess.mockImplementationOnce(async () => {
      await service.stop();
      return "granted";
    });
    await Promise.all([service.sync(), service.sync()]);
    expect([world.streams.size, backend.post.mock.calls]).toEqual([0, []]);
    expect(await service.sync()).toBe(true);
  });

  it("outlives a look-up without an answer, but not a refusal", async () => {
    const { backend, service } = setUp();
    await service.sync();
    // Only the first look-up fails. The homes then say no, but the automations stay unknown, and
    // unknown must not end a running stream.
    backend.get.mockRejectedValueOnce(new DOMException("late", "TimeoutError"));
    expect(await service.sync()).toBe(true);
    backend.get.mockRejectedValueOnce(refusal(502)).mockRejectedValueOnce(refusal(502));
    expect(await service.sync()).toBe(true);
    // A refusal, unlike a 502, is a clear no, and here it meets both look-ups.
    backend.get.mockRejectedValue(refusal(403));
    expect(await service.sync()).toBe(false);
  });

  it("reports the newest place, at most every 30 seconds, until it has arrived", async () => {
    const { world, backend, service } = setUp();
    await service.sync();
    await settled();
    // The place at the start, 20, goes out at once, and the next report is due after 30 seconds.
    // By then 3 is the newest, so 1 and 2 are never sent. 4 goes out at 60 seconds, fails, and is
    // repeated at 90.
    for (const latitude of [1, 2, 3, 4]) {
      for (const hear of world.streams) hear({ ...here, latitude });
      await vi.advanceTimersByTimeAsync(10_000);
    }
    backend.post.mockRejectedValueOnce(refusal(502));
    await vi.advanceTimersByTimeAsync(200_000);
    const places = backend.post.mock.calls.map(([, body]) => (body as { lat: number }).lat);
    expect(places).toEqual([20, 3, 4, 4]);
  });

  it("ends within the hour for a guest who has been let go, also behind other apps", async () => {
    const { world, service } = setUp();
    Object.assign(world, { automations: [], homes: [{ sharing: true, home: { lat: 0, lng: 0 } }] });
    await service.sync();
    world.homes = [];
    // The need is checked again after a report once an hour has passed. The report at 30 minutes
    // is too early for that, so the stream still runs; the one at 61 minutes finds no home and
    // ends it.
    for (const minutes of [30, 31]) {
      expect(world.streams.size).toBe(1);
      await vi.advanceTimersByTimeAsync(minutes * 60_000);
      for (const hear of world.streams) hear(here);
      await settled();
    }
    expect(world.streams.size).toBe(0);
  });

  it("goes on after a stop that came in the middle of a report", async () => {
    const { world, backend, service } = setUp();
    const move = async (latitude: number) => {
      await service.sync();
      await settled();
      for (const hear of world.streams) hear({ ...here, latitude });
      await vi.advanceTimersByTimeAsync(60_000);
    };
    await service.sync();
    await settled();
    // The post itself stops the service, so `#send` returns early. If the stop didn't clear the
    // pending timer's field, no later report would be scheduled and 5 would never arrive.
    backend.post.mockImplementationOnce(async () => service.stop());
    await move(4);
    await move(5);
    expect(backend.post.mock.lastCall?.[1]).toMatchObject({ lat: 5 });
  });

  it.each(["no", "wall"] as const)("never runs where people said %s", async (consent) => {
    const { world, backend, service } = setUp();
    await service.sync();
    world.consent = consent;
    expect([await service.sync(), world.streams.size]).toEqual([false, 0]);
    // A display on the wall isn't expected to tell its place, so it doesn't count as silent.
    expect(service.isSilent.getState()).toBe(consent === "no");
    // From here only the next `sync` counts: with no stream and no consent it must decide without
    // asking the backend.
    backend.get.mockClear();
    await service.sync();
    expect(backend.get).not.toHaveBeenCalled();
    // Switching something on gives consent on a phone, but not on a display on the wall.
    expect(await service.sync({ ask: true })).toBe(consent === "no");
  });

  it("is offered once on a new phone, as soon as something needs it", async () => {
    const { world, offer, service } = setUp();
    Object.assign(world, { consent: undefined, access: "refused", automations: [] });
    await service.sync();
    expect(offer).not.toHaveBeenCalled();
    world.automations = [{ kind: "geofence", enabled: true }];
    for (const _ of ["a day", "another"]) {
      // A day is more than the hour between look-ups for people who haven't decided. The first
      // round makes the offer and records "no", which keeps the second from repeating it.
      vi.setSystemTime(Date.now() + 86_400_000);
      expect(await service.sync()).toBe(false);
    }
    expect([offer.mock.calls.length, service.isSilent.getState()]).toEqual([1, true]);
    // Accepts the offer, which syncs with `ask` and so gets both consent and access. The next
    // `sync` waits its turn behind it.
    offer.mock.lastCall![0]();
    expect([await service.sync(), service.isSilent.getState()]).toEqual([true, false]);
  });
});

it.each([
  [404, [["/api/automations/geofence", { lat: 20, lng: 78 }, "free"]]],
  [500, []],
])("a report that is answered with %i is followed by %j", async (status, further) => {
  const { backend } = setUp();
  backend.post.mockRejectedValue(refusal(status));
  await report(backend, here);
  // The first post is left out, as it is the report itself: a 404 leads to one more with a third
  // argument, a 500 to none.
  expect(backend.post.mock.calls.slice(1)).toEqual(further);
});

it("on return the place is looked up once in two minutes, by a clock that may be set back; a look that found nothing doesn't count", async () => {
  const { backend, phone, service } = setUp();
  // Spoils the look that starting the stream makes by itself, so that the first return counts as
  // the first look.
  phone.currentPosition.mockRejectedValueOnce(new Error("none in time"));
  await service.sync();
  const counts = [];
  // Steps from one return to the next, not times since the start. The second comes after one
  // minute and is skipped, the third after two and reports. The last sets the clock back an hour,
  // which must not block the look-up.
  for (const later of [0, 60_000, 60_000, -3_600_000]) {
    vi.setSystemTime(Date.now() + later);
    await service.reportNow();
    await settled();
    counts.push(backend.post.mock.calls.length);
  }
  expect(counts).toEqual([1, 1, 2, 3]);
});
