/*
 * Arms, trips and disarms simulated homes through the page while its clock is wrong, its answers
 * are late or lost, or somebody else acts at the same time. The guard objects are the truth: tests
 * change them directly to play the other person, and read their state and events to see what
 * really arrived. The page must neither show an old state as current nor send a command again once
 * it no longer fits.
 */
import type { Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, loseAnswer, openAs, test } from "../journey";

const place = (page: Page, name = "Harbour house") => page.getByRole("region", { name });
const status = (page: Page, name?: string) => place(page, name).getByRole("status");

test("armed with a door open, tripped, and disarmed in the countdown, on a phone whose clock is wrong", async ({
  page,
  simulator,
}) => {
  const { homes, security, clock } = simulator.world;
  const guard = security.guardOf(homes.named("Harbour house")!);
  guard.trip("Front door");
  // The phone is ten minutes ahead of the simulator. A countdown taken from the phone's time alone
  // would be over before it began.
  await page.clock.install({ time: Date.now() + 10 * 60_000 });
  await openAs(page, "demo", "/homeSecurity");
  await expect(place(page)).toContainText("Front door Open");

  await button(place(page), "Away").click();
  await expect(page.getByRole("alertdialog")).toContainText("Not armed: Front door open");
  await button(page, "Arm anyway").click();
  // Accepts 20 to 30 seconds, as some real time passes before the text is read.
  await expect(status(page)).toHaveText(/Arming Away: (30|2\d) seconds to leave/);
  await expect(place(page)).toContainText("Front door Left out until it closes");

  guard.trip("Front door", false);
  clock.advance(30_000);
  await page.clock.fastForward(10_000);
  await expect(status(page)).toHaveText("Armed: Away");
  await expect(place(page)).toContainText("Front door closed and is watched again");

  guard.trip("Front door");
  await page.clock.fastForward(10_000);
  await expect(status(page)).toHaveText(/Front door opened: disarm within (30|2\d) seconds/);
  const secondsLeft = async () => Number(/\d+/.exec(await status(page).innerText()));
  // The inner reading is taken once, before polling starts, and the poll then waits for a smaller
  // number.
  await expect.poll(secondsLeft).toBeLessThan(await secondsLeft());
  await expect(button(place(page), "Night")).toBeDisabled();
  await expectAccessible(page);

  await button(place(page), "Disarm").click();
  await expect(status(page)).toHaveText("Security is off");
  clock.advance(60_000);
  expect(guard.events.map(({ kind }) => kind)).not.toContain("alarm");
});

test("a late load doesn't undo arming, and a failed one shows the age of what stands", async ({
  page,
  simulator,
}) => {
  const firstLoad = page.waitForResponse(/home-security$/);
  await openAs(page, "demo", "/homeSecurity");
  await expect(status(page)).toHaveText("Security is off");
  // Keeps a genuine answer from before arming, to be delivered later as the outdated one.
  const disarmed = await (await firstLoad).text();
  const [asked, late] = [gate(), gate()];
  let loads = 0;
  await page.route(/home-security$/, async (route) => {
    if (loads++ > 0) return route.continue();
    asked.open();
    await late.opened;
    return route.fulfill({ body: disarmed });
  });
  await comeBack(page);
  // The held load must have been asked for before "Night" is clicked. Otherwise it wouldn't be
  // older than the arming.
  await asked.opened;

  // Loads after the held one fail, so the outdated answer is the only one that arrives in good
  // order.
  simulator.trouble.requests({ method: "GET", path: "/brand/api/home-security", status: 500 });
  await button(place(page), "Night").click();
  await expect(page.getByText(/Last known/)).toBeVisible();
  const arrived = page.waitForResponse((reply) => reply.url().endsWith("home-security") && reply.ok());
  late.open();
  await (await arrived).finished();
  // Leaves the page a moment to process the late answer. Nothing should change, so there is
  // nothing to wait for.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)));
  await expect(status(page)).toHaveText("Armed: Night");
  await expect(page.getByText(/Last known/)).toBeVisible();
});

test("a guest can raise the alarm on a bad line, but not end it; sharing without a location says what is needed", async ({
  page,
  simulator,
}) => {
  const guard = simulator.world.security.guardOf(simulator.world.homes.named("Harbour house")!);
  // Counts how often the alarm was really raised, which shows a repeated command even after the
  // alarm has ended.
  const cries = () => guard.events.filter(({ kind }) => kind === "panic").length;
  await openAs(page, "demo", "/homeSecurity");
  // The alarm was triggered, though the answer was lost: it isn't sent again after somebody has ended the alarm.
  await loseAnswer(page, simulator, "/panic");
  await button(place(page), "Panic").click();
  await button(page, "Sound the alarm").click();
  await expect.poll(cries).toBe(1);
  guard.disarm("Lena Brandt");
  await expect(status(page)).toHaveText("Security is off");

  // Nor does a lost "Disarm" open a home that somebody else has disarmed and armed again in the meantime.
  guard.arm("night", "Lena Brandt", true);
  await comeBack(page);
  await expect(status(page)).toHaveText("Armed: Night");
  await page.route("**/home-security**", (route) => route.abort());
  await button(place(page), "Off").click();
  await expect(page.getByText(/sent again/)).toBeVisible();
  // The home is armed again, but by a newer arming than the one that "Off" was meant for. Equal
  // states alone must not let the waiting command through.
  guard.disarm("Lena Brandt");
  guard.arm("night", "Lena Brandt", true);
  const looked = page.waitForResponse(/home-security$/);
  await page.unroute("**/home-security**");
  await looked;
  // Waits until no command is pending. Checked earlier, the home could still be armed only because
  // "Off" hadn't been sent yet.
  await expect(place(page).locator("[aria-busy]")).toHaveCount(0);
  expect(guard.state()).toMatchObject({ status: "armed" });
  guard.disarm("Lena Brandt");

  const lodge = place(page, "Hill lodge");
  await expect(lodge).toContainText("The owner has not let guests arm or disarm this home.");
  await page.route("**/hill-lodge/panic", (route) => route.abort(), { times: 1 });
  await button(lodge, "Panic").click();
  // An earlier alarm that this page hasn't loaded yet doesn't count as this one.
  const { events } = simulator.world.security.guardOf(simulator.world.homes.named("Hill lodge")!);
  // Put at the front and dated a minute back. If the page took it for its own, it wouldn't send
  // the lost alarm again, and the status below would not appear.
  events.unshift({ at: simulator.clock.now() - 60_000, kind: "panic", by: "Sam" });
  await button(page, "Sound the alarm").click();
  await expect(status(page, "Hill lodge")).toHaveText("Alarm: Panic");
  await expect(lodge).toContainText("Panic from Dana Meyer");
  await expect(button(lodge, "Disarm")).toHaveCount(0);
  await expect(button(lodge, "Away")).toBeDisabled();
  expect(cries()).toBe(1);

  await place(page).getByRole("switch").click();
  await expect(page.getByText(/^Allow location for KESTRIN/)).toBeVisible();
  await expect(place(page)).toContainText("Dana Meyer (you) Waiting for their phone");
  // The switch stays on although no location has arrived: the choice to share is kept while the
  // phone is waited for.
  await expect(place(page).getByRole("switch")).toBeChecked();
});
