/*
 * Checks what becomes of stored design JSON on its way to the screen. Loose input is read into a
 * design, then ids are completed and variables give way to devices; the schedule of zones and the
 * cache on the phone are tested apart from that. Many expectations use `toMatchObject`, which
 * ignores fields that it doesn't name.
 */
import { describe, expect, test } from "vitest";
import { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import { inMemory } from "@/utils/services/storage/OvSecureStorage";
import { designOf } from "../testing";
import { readAppDesign, widgetsOf } from "./AppDesign";
import { AppAssigned } from "./AppScope";
import { AppZone } from "./AppZone";
import { DesignCache } from "./DesignCache";
import { replaceableOf, withDevices } from "./variables";
import { withOwnIds } from "./withOwnIds";

describe("reading a design", () => {
  // The fourth case has the right kind but no list of layouts, the fifth has layouts but another
  // kind.
  test.each([
    undefined,
    "text",
    {},
    { kestrin: { kind: "custom" } },
    { kestrin: { kind: "other", layouts: [] } },
  ])("%j is none", (configuration) => expect(readAppDesign(configuration)).toBeUndefined());

  // The box shows the rules for whole numbers: "3" is read as 3 and 2.9 is cut to 2, while "2.5"
  // counts as absent, so the width falls back to 1. A height of 0 is a number and stays. Sizes of
  // the grid are stricter: "16" as text gives the default of 12, and -1 gives none.
  test("what is odd counts as absent, and what is unknown is kept", () => {
    const tile = {
      id: 7,
      x: "3",
      y: 2.9,
      w: "2.5",
      h: 0,
      style: { label: "", color: "" },
      bind: [],
      glow: 1,
    };
    const design = designOf([null, { name: "Hall", cols: -1, widgets: [5, tile] }], {
      cols: "16",
      variables: [{ deviceId: "nameless" }, { name: "room" }],
      devicesFrom: { siteId: "s", areaId: null },
      assigned: { devices: ["", 4], profiles: [] },
      later: true,
    });
    expect(design).toMatchObject({ cols: 12, isTooNew: false, assigned: undefined, json: { later: true } });
    // `toEqual` passes over undefined keys, so this also holds with `areaId` present but
    // undefined.
    expect(design.devicesFrom).toEqual({ siteId: "s" });
    expect(design.variables).toEqual([{ name: "room" }]);
    expect(design.zones).toMatchObject([{ id: "", name: "Hall", type: "category", cols: undefined }]);
    expect(widgetsOf(design)).toMatchObject([
      { id: "7", x: 3, y: 2, w: 1, h: 0, style: { label: "", color: undefined }, json: { glow: 1 } },
    ]);
  });

  test("only the sets that hold something are written", () => {
    const assigned = AppAssigned.fromJson({ devices: [], profiles: ["T1", "T1"] });
    // `toStrictEqual` would fail on a `devices` key that is undefined, so the empty set must leave
    // no key at all.
    expect(assigned && AppAssigned.toJson(assigned)).toStrictEqual({ profiles: ["T1"] });
  });

  test("zones and tiles without an id of their own get one", () => {
    const { zones } = withOwnIds(designOf([{ widgets: [{ id: "a" }, { id: "a" }] }, { widgets: [{}] }]));
    const ids = zones.flatMap(({ widgets }) => widgets.map(({ id }) => id));
    expect(ids[0]).toBe("a");
    // Three tiles and the added empty text make four different values only if no id is repeated
    // and none is empty.
    expect(new Set([...ids, ""]).size).toBe(4);
    expect(zones[0]?.id).not.toBe(zones[1]?.id);
  });
});

// The end is exclusive: 17:00 is already outside. From 22:00 to 06:00 is 1320 to 360 minutes, so
// it runs over midnight and 05:59 is inside. Without an end it stops at 1440, which leaves 05:00
// out. "noon" can't be read and counts as no start. Only a real `true` hides a zone, not the text
// "true".
test.each([
  [{ sched: { from: "08:00", to: "17:00" } }, "08:00", true],
  [{ sched: { from: "08:00", to: "17:00" } }, "17:00", false],
  [{ sched: { from: "22:00", to: "06:00" } }, "05:59", true],
  [{ sched: { from: "22:00", to: "06:00" } }, "12:00", false],
  [{ sched: { from: "22:00" } }, "05:00", false],
  [{ sched: { to: "6:30" } }, "05:00", true],
  [{ sched: { from: "noon" } }, "05:00", true],
  [{ adminOnly: true }, "12:00", false],
  [{ adminOnly: "true" }, "12:00", true],
])("a zone with %j at %s shows: %s", (json, time, isShown) => {
  // A date and time without an offset is local time, like the hours that the schedule compares, so
  // the result doesn't depend on the time zone.
  const now = new Date(`2025-03-05T${time}`);
  expect(AppZone.isShown(AppZone.fromJson(json), { isAdmin: false, now })).toBe(isShown);
});

describe("variables", () => {
  const room = { deviceId: "var:room", deviceName: "room", channel: "t" };
  const opts = { series: [room], pins: [{ x: 1, bind: room }], currentDeviceId: "var:room" };
  // One tile names a known variable, one a variable that the design lacks, and one the device
  // itself.
  const widgets = [
    { bind: room, opts },
    { bind: { ...room, deviceId: "var:gone" } },
    { bind: { deviceId: "d1" } },
  ];
  const design = designOf([{ widgets }], {
    variables: [{ name: "room", deviceId: "d1", deviceName: "Office" }],
  });

  test("stand for their device wherever a tile names one", () => {
    const [bound, unbound] = widgetsOf(withDevices(design));
    expect(bound).toMatchObject({
      bind: { key: "d1:t", deviceName: "Office" },
      opts: {
        series: [{ deviceId: "d1" }],
        pins: [{ x: 1, bind: { deviceId: "d1" } }],
        currentDeviceId: "d1",
      },
    });
    expect(unbound?.bind).toMatchObject({ deviceId: undefined, deviceName: undefined });
  });

  // The variable stands for d1 too, so the third tile shows that the replacement goes by the
  // stored reference and not by the resolved device.
  test("a chosen device takes the variable's place, not that of tiles bound to the same device", () => {
    const shown = widgetsOf(withDevices(design, { id: "d2", name: "Hall" }));
    expect(shown.map(({ bind }) => bind.deviceId)).toEqual(["d2", undefined, "d1"]);
  });

  test("without any, only a device that all tiles share can be replaced", () => {
    // The first tile has no device and must not count as a different one; it also shifts the bound
    // tiles to 1 and 2.
    const of = (...ids: string[]) =>
      designOf([{ widgets: [{}, ...ids.map((deviceId) => ({ bind: { deviceId } }))] }]);
    expect(replaceableOf(of("d1", "d2"))).toBeUndefined();
    expect(widgetsOf(withDevices(of("d1", "d1"), { id: "d2", name: "Hall" }))[2]?.bind.deviceId).toBe("d2");
  });
});

// Opening 0 again moves it to the front, so when 20 arrives as the twenty-first design, 1 is the
// oldest and goes.
test("the twenty designs that were opened last are kept", async () => {
  const cache = new OfflineCache(
    (
      (box) => async () =>
        box
    )({ ...inMemory(), clear: async () => undefined }),
  );
  const open = (id: number) =>
    DesignCache.put(cache, `${id}`, { title: `No. ${id}`, configuration: { kestrin: {} } });
  // All start without waiting for each other, so the list comes out right only because the cache
  // makes its changes in turn.
  await Promise.all([...Array.from({ length: 20 }, (_, id) => id), 0, 20].map(open));
  expect(await DesignCache.get(cache, "0")).toMatchObject({ title: "No. 0" });
  expect(await DesignCache.get(cache, "1")).toBeUndefined();
  expect(await DesignCache.get(cache, "2")).toBeDefined();
});
