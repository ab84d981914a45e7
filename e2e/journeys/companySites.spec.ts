/*
 * Follows a company's sites through their life: creating, filling, entering, leaving and deleting
 * them, and sharing dashboards with them. It also covers deleting stored data, shortening how long
 * it is kept, and what happens when a session or a site ends while somebody works elsewhere. The
 * banner is the sign of working in another site, so its presence or absence closes many steps.
 * Simulator and page have separate clocks, and a test that waits for a job moves both.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, openAs, signIn, test } from "../journey";

/**
 * Covers both roles, since sheets and confirmations differ in theirs. The exact option counts for
 * plain strings only; a regular expression decides for itself how much it matches.
 */
const inDialog = (page: Page, name: string | RegExp) =>
  page.getByRole("dialog").or(page.getByRole("alertdialog")).getByRole("button", { name, exact: true });
const site = (page: Page, name: string) => page.getByRole("article", { name });
const banner = (page: Page) => page.getByRole("complementary", { name: "Site" });

test("a new site gets a device, is worked in and left, and is deleted only when empty", async ({ page }) => {
  await openAs(page, "demo", "/company/sites");
  await expect(page.getByText("2 of 5 sites on your plan")).toBeVisible();
  await button(page, "New site").click();
  // Differs from the existing Hill warehouse only in its capital letter, so the refusal shows that
  // case is ignored.
  await page.getByLabel("Name, e.g.").fill("hill warehouse");
  await button(page, "Create").click();
  await expect(page.getByRole("dialog")).toContainText(/already/);
  await page.getByLabel("Name, e.g.").fill("Pune plant");
  await button(page, "Create").click();
  await expect(site(page, "Pune plant")).toContainText("0 devices");

  await button(page, "Boiler pump").click();
  await inDialog(page, "Pune plant").click();
  await inDialog(page, "Move").click();
  await expect(site(page, "Pune plant")).toContainText("Boiler pump");

  await page.goto("/more");
  await button(page, /^Harbour plant/).click();
  // The name includes the number of devices, so this click also proves that the move was counted.
  await inDialog(page, "Pune plant, Devices in this site: 1").click();
  await expect(page).toHaveURL("/home");
  await expect(banner(page)).toContainText("Working in Pune plant");
  await page.goto("/devices");
  // Only the pump was moved, so a second device here would have leaked in from the other site.
  await expect(button(page, /^More options: /)).toHaveCount(1);
  await expect(button(page, "Boiler pump")).toBeVisible();
  await expectAccessible(page);
  await button(page, "Leave").click();
  await expect(banner(page)).toBeHidden();

  await page.goto("/company/sites");
  await button(page, /^Pune plant/).click();
  // The pump is still in this site, and a site with a device must not be deletable.
  await expect(inDialog(page, /^Delete site/)).toBeDisabled();
  await page.keyboard.press("Escape");
  // Waits until the sheet of Pune plant is gone, so that the next dialog button belongs to Harbour
  // plant.
  await expect(inDialog(page, "Rename")).toHaveCount(0);
  await button(page, /^Harbour plant/).click();
  // This time the move starts at the receiving site, the opposite direction to the first one, and
  // it empties Pune plant for the deletion.
  await inDialog(page, "Move a device here").click();
  await inDialog(page, "Boiler pump In Pune plant").click();
  await inDialog(page, "Move").click();
  await expect(site(page, "Pune plant")).toContainText("0 devices");
  await button(page, /^Pune plant/).click();
  await inDialog(page, "Delete site").click();
  // The first button only asks. Its name is "Delete site" and the confirming one is "Delete",
  // which exact matching keeps apart.
  await inDialog(page, "Delete").click();
  await expect(site(page, "Pune plant")).toHaveCount(0);
});

test("a shared dashboard shows in the other site, and a failed list or switch is told", async ({
  page,
  simulator,
}) => {
  const { designs, people } = simulator.world;
  // The other site has no such dashboard.
  people.demo.demo.additionalInfo["homeDashboardId"] = designs.factoryFloor.id;
  await openAs(page, "demo", "/company/sites/dashboards");
  await button(page, /^Energy/).click();
  await page.getByLabel("Harbour plant").uncheck();
  // Harbour plant was the only site ticked, so unticking it leaves none, and the button gives the
  // reason in place of Save.
  await expect(button(page, "Choose at least one site")).toBeDisabled();
  await page.getByLabel("Hill warehouse").check();
  await button(page, "Save").click();
  await expect(button(page, "Energy Hill warehouse")).toBeVisible();

  await page.goto("/more");
  await button(page, /^Harbour plant/).click();
  await inDialog(page, /^Hill warehouse/).click();
  await expect(page.getByRole("main").getByText("Energy", { exact: true })).toBeVisible();
  await expect(page.getByRole("main").getByText("Factory floor")).toHaveCount(0);

  // The failing route is set before the reload, so the list is refused from the first request on.
  await page.route("**/api/company/sites", (route) => route.fulfill({ status: 500 }));
  await page.reload();
  await button(page, "Working in Hill warehouse").click();
  await expect(inDialog(page, "Try again")).toBeVisible();
  await page.unrouteAll();
  // The page may already have tried again by itself.
  await inDialog(page, "Try again")
    .click({ timeout: 2000 })
    .catch(() => undefined);
  // The current site is listed but cannot be chosen, which also shows that the list has loaded
  // after all.
  await expect(inDialog(page, /^Hill warehouse/)).toBeDisabled();

  // This route stays in place to the end of the test, so the way back to the own site has to work
  // while switching fails.
  await page.route("**/api/company/sites/*/session", (route) => route.fulfill({ status: 500 }));
  await inDialog(page, /^Harbour plant/).click();
  await expect(page.getByText("The server had a problem")).toBeVisible();
  await inDialog(page, "Back to my own site").click();
  await expect(banner(page)).toBeHidden();
  // The open page shows the own site without a reload.
  await expect(page.getByRole("heading", { name: "Factory floor" })).toBeVisible();
});

test("a device's data is deleted by its name, and polling ends with the job", async ({ page, simulator }) => {
  const { devices, clock } = simulator.world;
  // Looked up by its label, because the name is a different value and is the one that must be
  // typed to confirm.
  const pump = [...devices.all.values()].find(({ record }) => record.label === "Boiler pump")!;
  const anHourAgo = clock.now() - 3_600_000;
  // Makes sure there is data to lose; without it the same check at the end could pass for nothing.
  expect(pump.wasHeardAt(anHourAgo)).toBe(true);
  // Lets the test move the page's timers later instead of waiting for the next poll.
  await page.clock.install();
  await openAs(page, "demo", "/company/data");
  await button(page, /^Boiler pump/).click();
  await inDialog(page, /^Delete its data/).click();
  await expect(page.getByText(/^About \S+ readings/)).toBeVisible();
  await page.getByLabel(/to confirm/).fill("Boiler pump");
  // The label is not enough to confirm. The name is accepted below in lower case and with spaces
  // around it.
  await expect(button(page, "Delete data")).toBeDisabled();
  await page.getByLabel(/to confirm/).fill(` ${pump.record.name.toLowerCase()} `);

  // Keeps the deletion unanswered while Escape is pressed: the sheet must not close on a request
  // that is under way.
  const answer = gate();
  await page.route("**/data/jobs", (route) => answer.opened.then(() => route.continue()));
  await button(page, "Delete data").click();
  await page.keyboard.press("Escape");
  await expect(page.getByLabel(/to confirm/)).toBeVisible();
  answer.open();
  const job = page.getByRole("article", { name: "Deleting data from Boiler pump" });
  await expect(job.getByRole("button", { name: "Stop" })).toBeVisible();
  // The simulator's clock goes first so that the job is done there, then the page's clock, so that
  // its next poll finds it finished. In the other order the poll could still see a running job.
  clock.advance(3000);
  await page.clock.fastForward(4000);
  await expect(job).toContainText("Finished");
  await expect(button(page, /^Boiler pump/)).toContainText("≈ 0 B · 0 readings");
  expect(pump.wasHeardAt(anHourAgo)).toBe(false);

  let polls = 0;
  // Counting starts only after the job has finished, so any request seen from here on is one too
  // many. Number turns true into 1 and false into 0.
  page.on("request", (request) => (polls += Number(request.url().endsWith("/api/company/data"))));
  // Unlike fastForward, runFor fires each timer as often as it falls due, so repeated polling over
  // nine seconds would show.
  await page.clock.runFor(9000);
  await button(page, /^Whole company/).click();
  expect(polls).toBe(0);
  await page.goto("/company/activity");
  await expect(page.getByText(/deleted the data of Boiler pump/)).toBeVisible();
});

test("a shorter period is confirmed and removes what is older, and two jobs can be stopped at once", async ({
  page,
  simulator,
}) => {
  const { devices, clock } = simulator.world;
  await openAs(page, "demo", "/company/data");
  // Registered before the click, or the request could be gone before anyone listens.
  const sent = page.waitForRequest("**/data/jobs");
  await button(page, "Measure now").click();
  const request = await sent;
  // A colleague starts the same job.
  const again = { method: "POST", headers: await request.allHeaders(), body: request.postData() };
  // Sent from inside the page with the headers and body of the first request, so the simulator
  // takes it as a second, equal job.
  await page.evaluate(([url, init]) => fetch(url, init), [request.url(), again] as const);
  await expect(button(page, "Measure now")).toBeDisabled();
  const jobs = page.getByRole("article", { name: "Measuring storage" });
  await expect(jobs).toHaveCount(2);
  // A stopped job keeps its row, so both positions stay valid while the loop clicks through them.
  for (const job of await jobs.all()) await button(job, "Stop").click();
  // The pattern fits both "Stopping" and "Stopped", as a job may be caught in either state.
  await expect(jobs.filter({ hasText: /Stopp/ })).toHaveCount(2);

  await button(page, /^Boiler pump/).click();
  await inDialog(page, /^How long to keep/).click();
  await inDialog(page, "Keep 7 days").click();
  await expect(page.getByRole("alertdialog")).toContainText("readings older than 7 days are removed");
  await inDialog(page, "Cancel").click();
  // Cancelling must leave the device without the shorter period.
  await expect(button(page, /^Boiler pump/)).not.toContainText("7 days");

  await button(page, /^Whole company/).click();
  await expect(inDialog(page, /^Keep (2 years|forever)/)).toHaveCount(0);
  await inDialog(page, "Keep 7 days").click();
  await inDialog(page, "Save").click();
  await expect(button(page, "Whole company Kept for 7 days")).toBeVisible();
  // Gives the simulator a minute to remove what is too old.
  clock.advance(60_000);
  // 7.01 days are 605,664,000 ms. The extra hundredth of a day, about 14 minutes, leaves room for
  // the minute just passed and the spacing of readings.
  expect(clock.now() - devices.named("KC8-1001")!.storedFrom()).toBeLessThan(7.01 * 86_400_000);
});

test("an alarm of another site opens there; a new password and a sign-out lead out of it", async ({
  page,
  simulator,
}) => {
  // Starts from the own site: the button carries the name of the current one, so this fails if
  // Harbour plant has already been left.
  const toWarehouse = async () => {
    await page.goto("/more");
    await button(page, /^Harbour plant/).click();
    await inDialog(page, /^Hill warehouse/).click();
    await expect(banner(page)).toContainText("Working in Hill warehouse");
  };
  await openAs(page, "demo", "/fleet");
  await button(page, "More options").click();
  await page.getByRole("menuitem", { name: "Select" }).click();
  await page.getByRole("checkbox", { name: "Truck 1 Chilled" }).check();
  await button(page, "Save as a group").click();
  await page.getByLabel("Group name").fill("Night shift");
  await button(page, "Save").click();
  await expect(button(page, "Night shift (1)")).toBeVisible();
  await toWarehouse();
  await page.goto("/fleet");
  await expect(page.getByText("No GPS devices are reporting yet.")).toBeVisible();
  // The group was saved while in Harbour plant and must not follow into the warehouse.
  await expect(button(page, "Night shift (1)")).toHaveCount(0);
  const { devices, alarms, designs, people, scenes } = simulator.world;
  const { record } = devices.named("KC8-1001")!;
  // Raised directly in the world, for a device of Harbour plant, while the page works in the
  // warehouse.
  const alarm = alarms.raise("DEVICE", record, { type: "Tank is empty", severity: "CRITICAL" });
  // Each of these addresses belongs to something in Harbour plant. The page has to offer the way
  // there. The alarm comes last because the step after the loop goes on from its page.
  for (const path of [
    `/devices/device/${record.id}`,
    `/devices/device/${record.id}/control`,
    `/appView/${designs.workshop.id}`,
    `/smart/scene/${scenes.named("Closing time")!.id}`,
    `/alarms/alarmDetails/${alarm.id}`,
  ]) {
    await page.goto(path);
    await expect(button(page, "Look in Harbour plant")).toBeVisible();
    await expect(page.getByText("Countdown timer")).toHaveCount(0);
  }
  await button(page, "Look in Harbour plant").click();
  await expect(page.getByRole("heading", { name: "Tank is empty" })).toBeVisible();
  await expect(banner(page)).toBeHidden();

  await toWarehouse();
  await page.goto("/automations");
  // Takes out every site after the first and keeps the removed one to put back below. With the
  // demo's two sites that is the warehouse the page is working in.
  const [closed] = people.company.sites.splice(1);
  await comeBack(page);
  await expect(page.getByText("You are back in your own site.")).toBeVisible();
  people.company.sites.push(closed!);

  // A sign-in leads back to the own site, where the switches on the same page would be those of the plant.
  await toWarehouse();
  // An open page would notice it by itself, and leave before it is loaded again.
  await page.goto("about:blank");
  // Eight days later the stored session no longer holds, so the next load ends at the login page.
  simulator.clock.advance(8 * 86_400_000);
  await page.goto("/devices");
  await page.waitForURL(/login/);
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page.getByText("You are back in your own site.")).toBeVisible();
  // Not /devices, the address asked for before the login, since that was opened in the other site.
  await expect(page).toHaveURL("/home");

  await toWarehouse();
  await page.goto("/profile/changePassword");
  await page.getByLabel("Current password").fill(DEMO_PASSWORD);
  await page.getByLabel("New password", { exact: true }).fill("Another-1-password");
  await page.getByLabel("New password again").fill("Another-1-password");
  await button(page, "Change password").click();
  await expect(page.getByText("You are back in your own site.")).toBeVisible();
  await expect(banner(page)).toBeHidden();

  await toWarehouse();
  await page.goto("/more");
  await button(page, "Log out").click();
  await inDialog(page, "Log out").click();
  await expect(page).toHaveURL("/login");
  // A reload must not bring the session back from what the browser has stored.
  await page.reload();
  await expect(page.getByLabel("Email")).toBeVisible();
});
