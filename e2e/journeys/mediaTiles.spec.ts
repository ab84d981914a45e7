/*
 * Checks the dashboard tiles that show pictures, plans, maps and embedded pages. Each test builds
 * its own design in the simulated world with `openDesign`, opens it, and then changes the camera,
 * a device or the page to see how the tile reacts. Several checks look past the visible text: at
 * the pixels of a picture, the number of open streams, or a mark left inside a frame to show that
 * it was never loaded again.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, expectAccessible, openAs, test } from "../journey";

/**
 * Takes the simulator's type from the first parameter of a `beforeEach` callback, so it follows
 * the fixtures by itself.
 */
type Simulator = Parameters<Parameters<typeof test.beforeEach>[1]>[0]["simulator"];

const tile = (page: Page, id: string) => page.locator(`[data-widget="${id}"]`);
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole("button", { name });
const goTo = (page: Page, zone: string) => button(page.getByRole("group", { name: "Zones" }), zone).click();

/** Opens a design of these zones. Their tiles stand under each other, and are called "Plan-1", "Plan-2". */
const openDesign = (page: Page, { world }: Simulator, zones: Record<string, object[]>, more: object = {}) => {
  // The second tile of zone "Plan" becomes "Plan-2" at y = 4, below the first, which fills rows 0
  // to 3. The tile's own fields are spread last and so win over these defaults.
  const groups = Object.entries(zones).map(([name, tiles]) => ({
    id: name,
    name,
    widgets: tiles.map((one, place) => ({
      id: `${name}-${place + 1}`,
      x: 0,
      y: 4 * place,
      w: 12,
      h: 4,
      ...one,
    })),
  }));
  // `more` lands beside `layouts`, which is where the design's variables belong.
  const { id } = world.designs.add("Trial", { kestrin: { kind: "custom", layouts: [{ groups }], ...more } });
  return openAs(page, "demo", `/appView/${id}`);
};

const camera = (mode: string, url: string, more: object = {}) => ({
  type: "camera",
  style: { label: "Yard" },
  opts: { mode, url, ...more },
});
/**
 * Puts a user and a password into the address. The password holds an escaped `@` and a space, so
 * the app has to decode it before signing in; only the first `//` is replaced.
 */
const signedIn = (url: string) => url.replace("//", "//guard:p%40ss%20word@");

const expectMoving = async (within: Locator) => {
  const picture = within.getByRole("img", { name: "Yard" });
  // Turns the canvas into a small JPEG text, so that two moments can be compared as strings. A
  // picture that stands still gives the same text and lets the poll run out.
  const look = () => picture.evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL("image/jpeg", 0.3));
  const before = await look();
  await expect.poll(async () => (await look()) === before).toBe(false);
};

test("a stream tells when it stalls and ends, and 'Try again' brings it back", async ({
  page,
  simulator,
}) => {
  const yard = simulator.world.camera;
  const stream = camera("mjpeg", signedIn(`${simulator.url}/camera/locked/stream.mjpg`));
  // "Other" is empty, so going there must close the stream. "Unnamed" shows the same camera
  // without a label.
  await openDesign(page, simulator, {
    Yard: [stream],
    Other: [],
    Unnamed: [{ ...stream, style: {} }],
  });
  const shown = tile(page, "Yard-1");
  await expectMoving(shown);
  await expectAccessible(page);

  yard.condition = "stalled";
  await expect(shown).toContainText(/Yard\d+s/);
  yard.condition = "ended";
  await expect(shown).toContainText("No picture from the camera");
  yard.condition = "working";
  await button(shown, "Try again").click();
  await expectMoving(shown);

  await button(shown, "Fullscreen").click();
  await expectMoving(page.getByRole("dialog"));
  // Full screen must go on with the stream that is already open, and not start a second one at the
  // camera.
  expect(yard.viewers).toBe(1);
  await button(page, "Close").click();
  await goTo(page, "Other");
  await expect.poll(() => yard.viewers).toBe(0);

  await goTo(page, "Unnamed");
  await expect.poll(() => yard.viewers).toBe(1);
  yard.condition = "stalled";
  // Without a label the age stands alone. The anchors make sure that no empty name or placeholder
  // is put before it.
  await expect(tile(page, "Unnamed-1")).toContainText(/^\d+s$/);
  await expectAccessible(page);
});

test("snapshots go on in full screen and when the phone's clock is set back, and grow old while they are paused", async ({
  page,
  simulator,
}) => {
  // The address has a query of its own, so the app must add its time stamp with `&` and keep
  // `size=big`. The request awaited below checks this.
  const url = signedIn(`${simulator.url}/camera/locked/snapshot.jpg?size=big`);
  await openDesign(page, simulator, { Yard: [camera("snapshot", url, { refreshSec: 1 })] });
  const shown = tile(page, "Yard-1");
  await button(shown, "Fullscreen").click();
  await expectMoving(page.getByRole("dialog"));
  // Sets the page's clock back by one hour (3,600,000 ms) while snapshots are running. Refreshing
  // that waited for `Date.now()` to pass the last time would stand still for that hour.
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() - 3_600_000;
  });
  await expectMoving(page.getByRole("dialog"));
  await button(page, "Close").click();

  await button(shown, "Pause refreshing").click();
  // With a refresh each second the picture hardly gets this old, so an age of 3 to 9 seconds shows
  // that the pause works.
  await expect(shown).toContainText(/Yard[3-9]s/);
  // The wait begins before the click and is awaited after it, since a quick request could
  // otherwise be missed.
  const asked = page.waitForRequest(/snapshot\.jpg\?size=big&_t=\d+$/);
  simulator.world.camera.condition = "missing";
  await button(shown, "Refresh now").click();
  await asked;
  await expect(shown).toContainText("No picture from the camera");
  simulator.world.camera.condition = "working";
  await button(shown, "Try again").click();
  await expect(shown.getByRole("img", { name: "Yard" })).toBeVisible();
  // The failure and the new try must not end the pause that the user chose.
  await expect(button(shown, "Resume refreshing")).toBeVisible();
});

test("an HLS clip plays and pauses; one that is missing or breaks fails its tile", async ({
  page,
  simulator,
}) => {
  simulator.world.camera.condition = "missing";
  const clip = camera("video", `${simulator.url}/camera/clip/yard.m3u8`, { controls: true });
  await openDesign(page, simulator, { Yard: [clip] });
  const shown = tile(page, "Yard-1");
  await expect(shown).toContainText("No picture from the camera");
  simulator.world.camera.condition = "working";
  await button(shown, "Try again").click();
  const video = shown.locator("video");
  // Progress in the clip's own time shows that it plays, which a visible video element alone would
  // not.
  await expect.poll(() => video.evaluate((one: HTMLVideoElement) => one.currentTime)).toBeGreaterThan(0.5);
  await button(shown, "Pause").click();
  await expect(video).toHaveJSProperty("paused", true);
  await button(shown, "Play").click();

  // Gives the running video a source that can't be decoded, so that it fails in the middle and not
  // at the start as before.
  await video.evaluate((one: HTMLVideoElement) => (one.src = "data:video/mp4,broken"));
  await expect(shown).toContainText("No picture from the camera");
});

test("a pin picks its device and opens its zone, on a plan and on a map", async ({ page, simulator }) => {
  const [chill, office] = ["KT1-4001", "KT1-4002"].map((name) => simulator.world.devices.named(name)!);
  chill!.measure("temperature", 4.5);
  office!.measure("temperature", 21.5);
  // The same pins serve both tiles: `x` places them on the plan, `lat` and `lng` on the map.
  const pins = [
    { label: "Chill", x: 25, lat: 20.59, lng: 78.95, bind: { deviceId: chill!.record.id }, navTo: "Room" },
    { label: "Office", x: 75, lat: 20.6, lng: 78.96, bind: { deviceId: office!.record.id }, navTo: "Room" },
  ];
  const zones = {
    Plan: [
      { type: "floorplan", opts: { pins } },
      { type: "sitemap", opts: { pins } },
    ],
    Room: [
      {
        type: "thermo",
        style: { label: "Air" },
        bind: { deviceId: "var:room", channel: "temperature" },
        opts: { unit: "°C" },
      },
    ],
  };
  // The variable `room` begins with the office. The thermometer is bound to `var:room`, so it
  // shows 4.5 only if the pin for the other device has changed the variable as well as the zone.
  await openDesign(page, simulator, zones, { variables: [{ name: "room", deviceId: office!.record.id }] });
  const [plan, map] = [tile(page, "Plan-1"), tile(page, "Plan-2")];
  // A right click shows the reading and stays in the zone, whereas the plain click below goes to
  // the room.
  await button(plan, "Office").click({ button: "right" });
  await expect(plan.getByRole("status")).toContainText("Air 21.5°C");
  await expectAccessible(page);

  await button(plan, "Chill").click();
  await expect(tile(page, "Room-1")).toContainText("4.5");
  await goTo(page, "Plan");
  await button(map, "Office").click();
  // On the map the pin's click only selects; "Open" then leads to the zone.
  await button(map, "Open").click();
  await expect(tile(page, "Room-1")).toContainText("21.5");
});

test("the map follows the van, also in full screen", async ({ page, simulator }) => {
  const van = simulator.world.devices.named("KG1-6001")!;
  const tracked = { type: "gpsmap", style: { label: "Van" }, bind: { deviceId: van.record.id } };
  await openDesign(page, simulator, { Town: [tracked] });
  await expect(tile(page, "Town-1")).toContainText("km/h");
  await button(page, "Fullscreen").click();
  const full = page.getByRole("dialog");
  // Sends the event straight to the marker, without Playwright's wait for it to be in view and
  // standing still.
  await button(full, "Van").dispatchEvent("click");
  for (const [key, value] of Object.entries({
    latitude: 20.61,
    longitude: 78.94,
    speed: 12.5,
    heading: 359.6,
  }))
    van.measure(key, value);
  // Coordinates get five decimals and the heading is rounded to whole degrees, so 359.6 reads as
  // 360°.
  await expect(full).toContainText("20.61000, 78.94000 · 12.5 km/h · 360°");
  await expect(button(full, "Van")).toBeInViewport();
});

test("an island is signed in and never loads twice; an embedded page gets no token", async ({
  page,
  simulator,
}) => {
  // The web application itself. It stores the island's session, and asks every page around it for one.
  const embedded = { type: "iframe", opts: { url: "http://localhost:4600/web/" } };
  await openDesign(page, simulator, { Model: [{ type: "scene3d" }], Page: [embedded] });
  const island = (within: Locator) => within.frameLocator("iframe").getByRole("status");
  const [model, other] = [tile(page, "Model-1"), tile(page, "Page-1")];
  await expect(island(model)).toContainText("Signed in as");
  await expect(model.locator("iframe")).toHaveAttribute(
    "src",
    /\/web\/dashboards\/.+\?w=Model-1&bare=1&embed=1$/,
  );
  // Leaves a mark inside the frame. A reload would write the status anew, so finding this text
  // later, in full screen and after a change of zone, shows that the same document is still there.
  await island(model).evaluate((line) => (line.textContent = "The same page"));

  await button(model, "Fullscreen").click();
  await expect(island(page.getByRole("dialog"))).toHaveText("The same page");
  await button(page, "Leave full screen").click();
  await expect(island(model)).toHaveText("The same page");

  await goTo(page, "Page");
  await expect(island(other)).toHaveText("Nobody is signed in");
  // The wrapper is async, so an access that throws at once becomes a rejected promise, and
  // `allSettled` reports all three attempts instead of stopping at the first.
  const reach = await island(other).evaluate(async () => {
    const attempts = [() => localStorage.length, () => parent.localStorage.length, () => document.cookie];
    const reached = await Promise.allSettled(attempts.map(async (attempt) => attempt()));
    return [origin, document.referrer, ...reached.map(({ status }) => status)];
  });
  // A frame with an opaque origin calls itself "null" and may use neither storage nor cookies. The
  // empty referrer shows that it isn't told which page surrounds it.
  expect(reach).toEqual(["null", "", "rejected", "rejected", "rejected"]);

  await goTo(page, "Model");
  await expect(island(model)).toHaveText("The same page");
  await expectAccessible(page);
});
