/*
 * Follows live video, recorded clips and pictures through the camera pages while the simulator is
 * made to fail. Playback is judged by the element itself: timeOf and widthOf read its state in the
 * browser, and expectAdvancing builds on timeOf. Faults are set just before the step that should
 * meet them, and a lasting one is cleared before the recovery, since a retry would otherwise fail
 * again.
 */
import type { Locator, Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, openAs, test } from "../journey";

const openTab = (page: Page, name: string) => page.getByRole("tab", { name }).click();
const timeOf = (video: Locator) => video.evaluate((element: HTMLVideoElement) => element.currentTime);
/**
 * The natural width is 0 until a picture has loaded, so a width of 640 shows that it arrived.
 */
const widthOf = (picture: Locator) => picture.evaluate((element: HTMLImageElement) => element.naturalWidth);

/**
 * A time above 0 could belong to a video that has stuck, so the time must then grow by more than
 * 0.3 s.
 */
const expectAdvancing = async (video: Locator) => {
  await expect.poll(() => timeOf(video)).toBeGreaterThan(0);
  const before = await timeOf(video);
  await expect.poll(() => timeOf(video)).toBeGreaterThan(before + 0.3);
};

test("live video advances, also behind another tab, breaks, and comes back", async ({ page, simulator }) => {
  // Collects media requests with a header whose name speaks of a token or authorization; the test
  // ends by demanding none. The listener is attached before the page opens, so the first requests
  // count too.
  const withToken: string[] = [];
  page.on("request", (request) => {
    if (request.url().includes("media") && /token|authorization/i.test(Object.keys(request.headers()).join()))
      withToken.push(request.url());
  });
  await openAs(page, "demo", "/cameras");
  await expect(page.getByRole("article", { name: "Loading yard" })).toContainText("Streaming · Recording");
  await button(page, "Loading yard").click();
  const live = page.locator("video[aria-label='Loading yard']");
  await expectAdvancing(live);
  await openTab(page, "Pictures");
  await expectAdvancing(live);
  await openTab(page, "Live");

  const yard = simulator.world.cameras.named("Loading yard");
  yard.lastError = "No signal";
  await expect(page.getByText("The video stopped.")).toBeVisible();
  yard.lastError = undefined;
  await button(page, "Try again").click();
  await expectAdvancing(live);

  yard.lastError = "No signal";
  await expect(page.getByText("The video stopped.")).toBeVisible();
  yard.lastError = undefined;
  // This time nobody presses the button: returning to the page must restart the video.
  await comeBack(page);
  await expectAdvancing(live);
  expect(withToken).toEqual([]);
});

test("a clip is paused and sought in; a picture is taken and found", async ({ page, simulator }) => {
  await openAs(page, "demo", "/cameras/yard");
  simulator.trouble.requests({ path: "/brand/api/cameras/yard/recordings", status: 500, times: 1 });
  await openTab(page, "Recordings");
  await expect(page.getByRole("alert")).toContainText("Could not load this");
  await button(page, "Try again").click();
  await button(page, /· 1 min/)
    .first()
    .click();
  const clip = page.locator("video[aria-label$='1 min']");
  await expectAdvancing(clip);
  await button(page, "Pause").click();
  const bar = page.getByRole("slider");
  const { width, height } = (await bar.boundingBox())!;
  // Three quarters along the bar must give 9 s, as 0.75 × 12 s does. The clip is paused before, so
  // its time stays at the sought place.
  await bar.click({ position: { x: width * 0.75, y: height / 2 } });
  await expect.poll(async () => Math.round(await timeOf(clip))).toBe(9);
  await expectAccessible(page);
  await button(page, "Play").click();
  await expectAdvancing(clip);

  await openTab(page, "Pictures");
  const pictures = page.getByRole("img", { name: "Loading yard" });
  await expect(pictures).toHaveCount(3);
  await openTab(page, "Live");
  await button(page, "Take a picture").click();
  await expect(page.getByText("Picture taken")).toBeVisible();
  await openTab(page, "Pictures");
  await expect(pictures).toHaveCount(4);
  await pictures.first().click();
  await expect
    .poll(() => widthOf(page.getByRole("dialog").getByRole("img", { name: "Loading yard" })))
    .toBe(640);
});

test("a server without video offers pictures only, and an alarm shows its own", async ({
  page,
  simulator,
}) => {
  const { cameras, alarms } = simulator.world;
  cameras.video = false;
  await openAs(page, "demo", "/cameras");
  await expect(page.getByText("Live video is not set up on the server yet.")).toBeVisible();
  await button(page, /^Main gate/).click();
  // The list form also demands that there is just one tab.
  await expect(page.getByRole("tab")).toHaveText(["Pictures"]);
  await expect(page.getByText("No pictures yet.")).toBeVisible();

  const alarm = [...alarms.all.values()].find(({ type }) => type === "Door left open")!;
  const picture = page.getByRole("img", { name: /^Gate 2 is open/ });
  // One load is cut off; until the next try an svg with the same accessible name stands in for the
  // picture.
  await page.route("**/media/pictures/*", (route) => route.abort(), { times: 1 });
  await page.goto(`/alarms/alarmDetails/${alarm.id}`);
  await expect(picture).toHaveJSProperty("localName", "svg");
  // A picture that failed to load with bad reception is loaded when people return.
  await comeBack(page);
  // widthOf gives undefined for the svg, so the poll goes on until the real picture is there.
  await expect.poll(() => widthOf(picture)).toBe(640);
  await picture.click();
  await expect(page.getByRole("dialog", { name: "Loading yard" })).toContainText("At an alarm");
});
