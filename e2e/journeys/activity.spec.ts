/*
 * Checks the app's records of what happened: the activity feed, the change log with its version
 * sheet, and the audit logs. The tests put events, versions or readings into the simulator's
 * world, mostly before the page opens, and then read them back through filters, searches and
 * visits to single entries. Some answers are emptied, delayed or refused on purpose, to see that
 * the page reads on, ignores a late answer or offers another try. Tests made in a loop over
 * screens run once at phone size and once at tablet size.
 */
import type { Page } from "@playwright/test";
import { expect, expectAccessible, openAs, test } from "../journey";
import { notePlace, readOn } from "../longList";

const screens = { phone: { width: 390, height: 844 }, tablet: { width: 1180, height: 820 } };

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
/**
 * Exact, because the name of a filter such as "Alarms" may also be part of a longer button name.
 */
const chip = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("the feed folds repeats, reads on by itself when that leaves it short, and filters", async ({
  page,
  simulator,
}) => {
  const { activity, devices, clock } = simulator.world;
  const device = devices.named("KS1-2001")!.record;
  activity.record({ kind: "maintenance", text: "Valve greased", device, at: clock.now() });
  activity.record({ kind: "firmware", text: "Version 9 installed", device, at: clock.now() });
  // Odd numbers give "Pump on" and even ones "Pump off", so no two neighbours have the same text
  // and the fold can't depend on equal texts. Each event is a millisecond later than the one
  // before, which places all 100 in front of the two events above.
  for (let n = 1; n <= 100; n++)
    activity.record({ kind: "command", text: n % 2 ? "Pump on" : "Pump off", device, at: clock.now() + n });

  await openAs(page, "shiftLead");
  await page.getByRole("navigation", { name: "Pages" }).getByRole("link", { name: "Activity" }).click();
  await expect(button(page, /Valve greased/)).toBeVisible();
  await button(page, /100 events like this in a row/).click();
  await expect(button(page, /Pump o/)).toHaveCount(100);

  await chip(page, "Online and offline").click();
  await expect(button(page, /Came online/).first()).toBeVisible();
  await expect(button(page, /Pump o/)).toHaveCount(0);
  await expect(page.getByText("That's everything")).toBeAttached();

  // An empty answer that still names an earlier time to go on from: nothing in this stretch, but
  // not the end. The feed has to ask again by itself. The time lies a minute ahead, so the real
  // second answer still includes the update recorded above.
  const nothingYet = { items: [], nextBefore: clock.now() + 60_000 };
  await page.route(/kinds=firmware/, (route) => route.fulfill({ json: nothingYet }), { times: 1 });
  await chip(page, "Updates").click();
  await expect(button(page, /Version 9 installed/)).toBeVisible();

  simulator.trouble.requests({ path: "/brand/api/devices/activity", status: 500, times: 1 });
  await chip(page, "Alarms").click();
  await expect(page.getByText("Activity could not be loaded")).toBeVisible();
  await button(page, "Try again").click();
  await button(page, /raised/)
    .first()
    .click();
  await expect(page).toHaveURL(/alarms\/alarmDetails\/./);
  await page.goBack();
  // The filter has to survive the visit to the alarm; going back must not fall back to the whole
  // feed.
  await expect(chip(page, "Alarms")).toHaveAttribute("aria-pressed", "true");
});

test("a long feed keeps the reader's place through a visit", async ({ page }) => {
  await openAs(page, "admin", "/activity");
  await chip(page, "Alarms").click();
  await readOn(page, 6000);
  const place = await notePlace(page, "main li");
  // The visit goes to the very row whose place was noted, found again by its text.
  await page.getByRole("listitem").filter({ hasText: place.text }).first().click();
  await expect(page).toHaveURL(/alarmDetails/);
  await page.goBack();
  await place.expectKept();
});

for (const [device, viewport] of Object.entries(screens))
  test(`an automation is reverted on a ${device}; a version that is gone says so`, async ({
    page,
    simulator,
  }) => {
    const { automations, changeLog, people } = simulator.world;
    // The change log knows a person by userId where the demo people have id, so this copy carries
    // both.
    const dana = { ...people.demo.demo, userId: people.demo.demo.id };
    const chill = automations.named("Chill room too warm")!;
    // This edit adds a newer version on top of the earlier ones, so that there is something to go
    // back from.
    automations.update(chill, { ...chill.definition, cooldownSec: 60 }, dana);
    // Versions come newest first. The current one is skipped; gone and older are the rows at
    // places 1 and 2 of the sheet.
    const [, gone, older] = changeLog.versions(dana, "automation", chill.id);

    await page.setViewportSize(viewport);
    await openAs(page, "demo", "/changeFeed");
    await chip(page, "Automations").click();
    await button(page, "Chill room too warm").first().click();
    const sheet = page.getByRole("dialog", { name: "Version history" });
    const version = (place: number) => sheet.getByRole("listitem").nth(place);
    const goBackTo = async (place: number) => {
      await version(place).getByRole("button", { name: "Go back to this" }).click();
      await chip(page, "Revert").click();
      await expect(chip(page, "Revert")).toHaveCount(0);
    };
    await expect(version(0)).toContainText("current");
    await version(2).getByRole("button", { name: "Snapshot" }).click();
    // The snapshot is kept as JSON text, and the sheet shows it indented by two spaces, so the
    // expected text is parsed and written again in that form.
    await expect(version(2)).toContainText(JSON.stringify(JSON.parse(older!.snapshot!), null, 2));
    await expectAccessible(page);

    // The version disappears on the server while the sheet still lists it. After the refusal the
    // sheet has two rows left, and the older version has moved from place 2 to place 1. The next
    // goBackTo(1) therefore reverts to a different version than this one.
    changeLog.forget(gone!.id);
    await goBackTo(1);
    await expect(page.getByText("That version no longer exists")).toBeVisible();
    await expect(sheet.getByRole("listitem")).toHaveCount(2);

    // The answer takes 2.5 seconds, long enough to look at the sheet while the revert is still
    // under way.
    simulator.trouble.requests({ path: "/brand/api/audit/revert", delay: 2500 });
    await goBackTo(1);
    await expect(version(0).getByRole("button", { name: "Go back to this" })).toBeDisabled();
    await expect(page.getByText("Reverted; the change log has been updated")).toBeVisible();
    await expect(sheet).toBeHidden();
    await expect(button(page, /Restored the version from .*Dana Meyer/).first()).toBeVisible();
    expect(chill.definition).toMatchObject({ cooldownSec: 1800, trigger: { value: 10 } });

    automations.remove(chill, dana);
    await button(page, /Restored the version from .*Dana Meyer/)
      .first()
      .click();
    await expect(sheet).toContainText("This automation no longer exists");
    await expect(sheet.getByRole("button", { name: "Go back to this" })).toHaveCount(0);
  });

test("the audit logs show the newest search, and an entry only as long as it is at hand", async ({
  page,
  simulator,
}) => {
  await openAs(page, "admin", "/auditLogs");
  await expect(page.getByText("30+ recent actions")).toBeVisible();
  // The wheel scrolls whatever lies under the pointer, so the pointer is first moved over the
  // page. Scrolling then brings the next 30 entries, from 30+ to 60+.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 5000);
  await expect(page.getByText("60+ recent actions")).toBeVisible();

  const search = page.getByRole("searchbox", { name: "Search audit logs" });
  // The answer to "login" is held for 1.5 seconds, so it arrives after that of the newer search.
  // The wait for the request starts before the typing, or the request could be missed.
  simulator.trouble.requests({ path: "/api/audit/logs", delay: 1500, times: 1 });
  const asked = page.waitForRequest(/textSearch=login/);
  await search.fill("login");
  const slow = await asked;
  await search.fill("nothing at all ");
  await expect(page.getByText("No audit logs match “nothing at all”")).toBeVisible();
  // Only once the late answer has arrived does the next line prove anything: its rows must not
  // replace the result of the newer search.
  await slow.response();
  await expect(button(page, /Login/)).toHaveCount(0);

  await search.fill("failure");
  await button(page, /Rpc Call.*Failed/)
    .first()
    .click();
  await expect(page.getByText("NO_ACTIVE_CONNECTION")).toBeVisible();
  await expectAccessible(page);
  await page.goBack();
  await expect(search).toHaveValue("failure");
  await page.goForward();
  // Going forward shows the entry again, but a reload loses it, and the page returns to the list
  // instead of showing an empty entry.
  await page.reload();
  await expect(page).toHaveURL("/auditLogs");
});

for (const [device, viewport] of Object.entries(screens))
  test(`on a ${device}, the feed and both logs tell how an alarm was worked`, async ({ page, simulator }) => {
    await page.setViewportSize(viewport);
    // A reading of 13.5 and ten seconds on the simulator's clock raise the alarm before the page
    // opens, so the feed has it at the first load.
    simulator.world.devices.named("KT1-4001")!.measure("temperature", 13.5);
    simulator.clock.advance(10_000);
    await openAs(page, "admin", "/activity");
    await button(page, /High temperature raised.*Chill room climate/)
      .first()
      .click();
    await chip(page, "Acknowledge").click();
    await expect(page.getByRole("listitem").filter({ hasText: /^Acknowledged.*Ada Okafor/ })).toBeVisible();
    await chip(page, "Clear").click();
    await expect(page.getByRole("listitem").filter({ hasText: /^Cleared.*Ada Okafor/ })).toBeVisible();

    await page.goBack();
    const events = page.getByRole("main").getByRole("listitem");
    // The newest event stands first, so the clearing comes above the acknowledgement although it
    // was done second.
    await expect(events.nth(0)).toHaveText(/High temperature cleared.*Chill room climate · Ada Okafor/);
    await expect(events.nth(1)).toHaveText(/High temperature acknowledged.*Chill room climate · Ada Okafor/);

    await page.goto("/changeFeed");
    await expect(button(page, /Alarm acknowledged/).first()).toHaveText(/\d s.*High temperature.*Ada Okafor/);
    await page.goto("/auditLogs");
    // The audit log names the account by its email address, where the feed and the change log give
    // the person's name.
    await expect(button(page, /^Alarm Clear/).first()).toHaveText(/admin@kestrin.example.*just now/);
    await expect(button(page, /^Alarm Ack/).first()).toHaveText(/admin@kestrin.example.*just now/);
  });
