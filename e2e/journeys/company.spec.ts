/*
 * Drives the company pages in a browser against a simulator: invitations, access, two-step
 * sign-in, profile and activity. The tests act through the page, while some arrange or read state
 * directly in simulator.world. The helpers build on each other: a person's row opens a sheet, and
 * the sheet's own rows lead to an action. Where a request has to fail or wait, the test intercepts
 * it in the page before the click that sends it.
 */
import { DEMO_PASSWORD } from "@kestrin/simulator";
import type { Locator, Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, openAs, signIn, test } from "../journey";

/**
 * The start is put into the pattern unescaped, so a caller must escape characters that mean
 * something in a regular expression. "kim@" has none and finds the row whose name begins that way.
 */
const row = (within: Page | Locator, start: string) =>
  within.getByRole("button", { name: new RegExp(`^${start}`) });
const sheet = (page: Page) => page.getByRole("dialog");
const act = async (page: Page, email: string, action: string) => {
  // An earlier sheet may still be closing. Without this wait, the lookup of the action below could
  // hit the old dialog.
  await expect(sheet(page)).toHaveCount(0);
  await row(page, email).click();
  await row(sheet(page), action).click();
};
const pull = async (page: Page) => {
  // The finger is simulated through the DevTools protocol, which Playwright offers only for
  // Chromium-based browsers.
  const devtools = await page.context().newCDPSession(page);
  // Leaving out y sends an empty list of points, as a touchEnd requires. A y of 0 would count as
  // left out too.
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", y?: number) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints: y ? [{ x: 200, y }] : [] });
  await touch("touchStart", 130);
  // Twelve moves, from 160 to 490 in steps of 30, make a drag of 360 pixels from the start at 130.
  // One big jump would be less like a finger.
  for (let y = 160; y < 500; y += 30) await touch("touchMove", y);
  await touch("touchEnd");
};
/**
 * Leaves the sheet open and unsent, so that a test can fill in more or hold the request before it
 * presses Invite.
 */
const startInvitation = async (page: Page, email: string) => {
  await button(page, "Invite").click();
  await sheet(page).getByLabel("Email", { exact: true }).fill(email);
  await sheet(page).getByRole("switch").click();
};

test("somebody is invited by link, joins, is made an operator and is suspended", async ({
  page,
  browser,
  app,
}) => {
  // Needed for the page to write the link and for the test to read it back below.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await openAs(page, "demo", "/company");
  await row(page, "People").click();
  await startInvitation(page, "admin@kestrin.example");
  await sheet(page).getByLabel("First name").fill("Kim");
  await button(sheet(page), "Invite").click();
  await expect(sheet(page)).toContainText("That email address already belongs to another company.");
  // A refusal must keep what was typed; only the address is replaced before the second attempt.
  await expect(sheet(page).getByLabel("First name")).toHaveValue("Kim");
  await sheet(page).getByLabel("Email", { exact: true }).fill("kim@example.com");
  await button(sheet(page), "Invite").click();
  await expect(page.getByRole("heading", { name: "Link copied" })).toBeVisible();
  const link = await page.evaluate(() => navigator.clipboard.readText());
  await button(page, "Done").click();
  await expect(row(page, "kim@")).toContainText("Has not accepted yet");

  // A context of its own keeps Kim's session apart from the administrator's, so both stay signed
  // in side by side. The base address lets relative paths work there.
  const kim = await (await browser.newContext({ baseURL: app })).newPage();
  await kim.goto(link);
  await kim.getByLabel("New password").fill(DEMO_PASSWORD);
  await button(kim, "Save").click();
  await expect(kim.getByText("Your password is set")).toBeVisible();
  await kim.goto("/company");
  await signIn(kim, "kim@example.com", DEMO_PASSWORD);
  await kim.getByRole("button", { name: /agree/i }).click();
  await expect(kim.getByText("You are a member")).toBeVisible();
  await expect(row(kim, "Activity")).toBeHidden();
  await row(kim, "People").click();
  await expect(kim.getByText("Only your company administrators can invite people")).toBeVisible();
  await expect(button(kim, "Invite")).toBeHidden();
  await kim.goto("/alarms");
  // Waits for an alarm first, because finding no Acknowledge button would also be true of a page
  // that is still loading.
  await expect(kim.getByRole("article").first()).toBeVisible();
  await expect(button(kim, "Acknowledge")).toHaveCount(0);

  // This page was loaded before Kim accepted, so it is read again before her access is changed.
  await page.reload();
  await act(page, "kim@", "Access");
  await button(page, "Operator").click();
  await button(page, "Save").click();
  await expect(row(page, "kim@")).toContainText("Member · Operator");
  // Kim's page is loaded again to show the new role; the button that was missing above is the
  // proof.
  await kim.reload();
  await expect(button(kim, "Acknowledge").first()).toBeVisible();

  await act(page, "kim@", "Suspend their access");
  await button(page, "Suspend").click();
  await expect(row(page, "kim@")).toContainText("Suspended");
  await kim.reload();
  await expect(button(kim, "Log in")).toBeVisible();
  // The test made this context itself, so it also closes it.
  await kim.context().close();
});

test("an invitation under way holds its sheet, and its link shows where the clipboard refuses", async ({
  page,
}) => {
  // Must come before the app opens: an init script runs ahead of the page's own scripts on every
  // navigation, so the app only meets the refusing clipboard.
  await page.addInitScript(
    () => (navigator.clipboard.writeText = () => Promise.reject(new Error("refused"))),
  );
  await openAs(page, "shiftLead", "/company/people");
  await startInvitation(page, "kim@example.com");
  await expect(sheet(page).getByText("Only the owner can add another company admin.")).toBeVisible();
  await expectAccessible(page);
  // Holds the request until the gate opens. Otherwise the answer could arrive before Escape is
  // pressed, and the busy state would go untested.
  const answer = gate();
  await page.route("**/api/company/users", (route) => answer.opened.then(() => route.continue()));
  await button(sheet(page), "Invite").click();
  await expect(button(page, "Inviting…")).toBeVisible();
  // If this closed the sheet, the link expected below would have nowhere to appear.
  await page.keyboard.press("Escape");
  answer.open();
  await expect(page.getByText(/activateToken=/)).toBeVisible();
  await expect(page.getByText(/copied/i)).toBeHidden();
});

test("a member gets another site, and a refused action is told in words", async ({ page, simulator }) => {
  await openAs(page, "demo", "/company/people");
  await expect(row(page, "suspended@")).toContainText("Operator");
  await act(page, "viewer@", "Sites they can open");
  await page.getByRole("checkbox", { name: "Hill warehouse" }).check();
  await button(page, "Save").click();
  await expect(page.getByText("Sites saved.")).toBeVisible();
  // After the reload the tick can only come from what was stored, not from the state of the form.
  await page.reload();
  await expect(row(page, "suspended@")).toContainText("Operator");
  await act(page, "viewer@", "Sites they can open");
  await expect(page.getByRole("checkbox", { name: "Hill warehouse" })).toBeChecked();
  await page.keyboard.press("Escape");

  // Set only now, so that the sites above are saved normally and just the last action meets the
  // refusal.
  simulator.world.staff.switches.demoOff = true;
  await act(page, "viewer@", "Make them a company admin");
  await expect(page.getByText("This does not work in the demo.")).toBeVisible();
});

test("switches stay as they were set when the page loads again, and leaving asks first", async ({
  page,
  simulator,
}) => {
  const { people, entitlements } = simulator.world;
  entitlements.withhold(people.byEmail("noor@kestrin.example")!.id, ...entitlements.inPlan());
  await openAs(page, "demo", "/company/people");
  await act(page, "noor@", "Access");
  await expect(button(page, "Basic")).toHaveAttribute("aria-pressed", "true");
  // Nothing has been touched yet, so there is nothing to save. Pressing Basic counts as a change
  // even though it is already pressed.
  await expect(button(page, "Save")).toBeHidden();
  // The company's default may change; a grant of their own stays.
  await button(page, "Basic").click();
  await expect(button(page, "Save")).toBeVisible();
  const switchedOn = page.getByRole("switch", { checked: true });
  // The locator is evaluated anew for each click, and a switch that was turned off no longer
  // matches it. Counting once and clicking the first each time therefore reaches them all: with
  // three on, three clicks.
  for (let left = await switchedOn.count(); left > 0; left--) await switchedOn.first().click();

  // The clicks may have scrolled the page, and the pull should start from its top.
  await page.evaluate(() => scrollTo(0, 0));
  // Listens before the pull, or a quick response could be missed. The body is awaited as well, so
  // the fresh list has arrived before the edits are put to the test.
  const reloaded = page.waitForResponse("**/api/company/users");
  await pull(page);
  await (await reloaded).finished();
  await page.goBack();
  await expect(page.getByText("Their access stays as it was.")).toBeVisible();
  // Cancel stays on the page with the edits intact. Saving then stores no features at all, which
  // shows that the refreshed list did not overwrite the switches.
  await button(page, "Cancel").click();
  await button(page, "Save").click();
  await expect(row(page, "noor@")).toContainText("Custom: 0 features");
});

test("two-step sign-in is required only after a yes", async ({ page, simulator }) => {
  await openAs(page, "demo", "/company/settings");
  await page.getByRole("switch").click();
  await button(page, "Cancel").click();
  // Declining must leave the switch off as well as close the question.
  await expect(button(page, "Require it")).toHaveCount(0);
  await expect(page.getByRole("switch")).not.toBeChecked();
  await page.getByRole("switch").click();
  await button(page, "Require it").click();
  await expect(page.getByRole("switch")).toBeChecked();
  // Asks the simulator too, since the switch alone could show a change that was never stored.
  expect(simulator.world.gate.requiresSecondFactor()).toBe(true);
});

test("only what changed in the settings is sent, and edits outlive a refusal and a look elsewhere", async ({
  page,
}) => {
  const sent: unknown[] = [];
  await page.route("**/api/company/profile", (route) => {
    if (route.request().method() !== "PUT") return route.continue();
    // push returns the new length, so 1 marks the first PUT. That one gets the conflict, and later
    // ones go through to the simulator.
    const isFirst = sent.push(route.request().postDataJSON()) === 1;
    // This answer does not come from the server, so it has to bring the header that lets a page of
    // another origin read it.
    const headers = { "access-control-allow-origin": "*" };
    return isFirst
      ? route.fulfill({ status: 409, headers, json: { error: "changed_meanwhile" } })
      : route.continue();
  });
  await openAs(page, "demo", "/company/settings");
  // With the spaces trimmed this is the country already stored, so it is no change and no Save
  // appears.
  await page.getByLabel("Country").fill(" India ");
  await expect(button(page, "Save")).toBeHidden();
  await page.getByLabel("City").fill("New York");
  await row(page, "Time zone").click();
  await page.getByPlaceholder("Search, e.g.").fill("new york");
  await button(sheet(page), "America/New York").click();
  await button(page, "Save").click();
  await expect(page.getByText("Somebody else changed this company a moment ago.")).toBeVisible();

  // Opens another part and leaves it again; the unsaved city must still be in its field
  // afterwards.
  await row(page, "Your two-step sign-in").click();
  await button(page, "Cancel").click();
  await expect(page.getByLabel("City")).toHaveValue("New York");
  await button(page, "Save").click();
  await expect(page.getByText("Saved.")).toBeVisible();
  await expect(button(page, "Save")).toBeHidden();
  const changes = { city: "New York", timezone: "America/New_York" };
  // The second attempt sends the same two fields as the first. Country is absent, although its
  // field was edited.
  expect(sent).toEqual([changes, changes]);

  // Its hours are those of the phone, which people might take for the company's.
  await page.goto("/automations/new");
  // Read in the test process, so this relies on the browser running in the same time zone.
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  await expect(page.getByText(timeZone, { exact: true })).toBeVisible();

  await page.goto("/company/activity");
  await expect(page.getByRole("article").first()).toContainText("You changed the company profile");
});

test("the activity is read to its end with few rows in the page, and filtered", async ({ page }) => {
  await openAs(page, "demo", "/company/activity");
  await expect(page.getByRole("heading", { name: "Yesterday" })).toBeAttached();
  // Each pass scrolls 3,000 pixels and gives the end 200 ms to come into view. Repeating is needed
  // because the page grows as older entries load.
  await expect(async () => {
    await page.evaluate(() => scrollBy(0, 3000));
    await expect(page.getByText("That is everything.")).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });
  // The end has been reached, yet fewer than 50 entries are in the document: rows far out of view
  // must not pile up.
  expect(await page.getByRole("article").count()).toBeLessThan(50);
  await button(page, "Plan & billing").click();
  // Given a list, toHaveText also demands the number of elements, so exactly one entry may remain.
  await expect(page.getByRole("article")).toHaveText([/changed the plan to Business/]);
  await expect(page.getByText("That is everything.")).toBeHidden();
});
