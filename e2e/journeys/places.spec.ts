/*
 * Journeys through the tree of sites, halls, lines and machines, and through the downtime page of
 * a site. They cover the search, giving a stop its reason, switching between time windows, and
 * live states that grow old. Failures and delays are arranged just before the step that meets
 * them, and the tests then check both what the page says and, for a stop's reason, what was sent.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, expectAccessible, gate, openAs, test } from "../journey";

const button = (within: Page | Locator, name: string | RegExp) => within.getByRole("button", { name });
const region = (page: Page, name: string) => page.getByRole("region", { name });

test("a machine is found by search, and a stop of its site gets a reason", async ({ page, simulator }) => {
  await openAs(page, "admin", "/places");
  await expect(button(page, /^Harbour plant/)).toHaveAttribute("aria-expanded", "false");
  await page.getByRole("searchbox").fill("cs-02");
  // A list given to toHaveText fixes number and order as well: just the path down to the one match
  // may show, opened although the site was closed before.
  await expect(page.getByRole("main").getByRole("region").getByRole("button")).toHaveText([
    /^Harbour plant/,
    /^Packing hall/,
    /^Line 2/,
    /^Case packer +(Running|Idle|Setting up|Fault)$/,
  ]);
  await button(page, /^Case packer/).click();
  await expect(page).toHaveURL(/web\?path=%2Fassets%2Fmachine-3&title=Case%20packer/);
  await page.goBack();
  // The search has to survive the way back, otherwise the machine would be hidden in a closed
  // site.
  await expect(button(page, /^Case packer/)).toBeVisible();
  await button(page, "Clear").click();
  await button(page, /^Harbour plant/).click();
  await button(page, /^Shifts and downtime/).click();

  await expect(region(page, "Shift by shift").getByText("Now")).toBeInViewport();
  // parseInt stops at the percent sign, so "62% explained" gives 62 and smaller changes than a
  // whole percent go unseen.
  const explained = async () => Number.parseInt(await page.getByText("% explained").innerText());
  const before = await explained();
  const bars = region(page, "Where the time went");
  await expect(bars).not.toContainText("Power cut");

  // One that is long enough to move a whole percent.
  const stops = region(page, "Stops").getByRole("listitem");
  // "For 45 min" and lengths beginning with "1 h" match; "For 7 min" does not.
  const unsaid = stops.filter({ hasText: "No reason given yet" }).filter({ hasText: /For (1 h|\d\d min)/ });
  await button(unsaid.first(), /^Why/).click();
  const sheet = page.getByRole("dialog", { name: /^Why .* stopped$/ });
  await expect(sheet.getByRole("radio", { name: "No reason given yet" })).toBeChecked();
  await sheet.getByRole("radio", { name: "Power cut" }).check();
  await sheet.getByLabel("Note (optional)").fill(" The whole street ");
  // Refuses one save. The sheet has to stay open with its choices, because the next Save sends
  // them without filling in anything again.
  simulator.trouble.requests({ path: "/brand/api/estate/stops", status: 400, times: 1 });
  await button(sheet, "Save").click();
  await expect(sheet.getByRole("alert")).toHaveText("Not saved. Try again.");
  await expectAccessible(page);

  // Set up before the click and not awaited yet, or the request could pass before anyone listens.
  const sent = page.waitForRequest(
    (request) => request.method() === "POST" && request.url().includes("reason"),
  );
  await button(sheet, "Save").click();
  expect((await sent).postDataJSON()).toEqual({ reasonId: "reason-power", note: "The whole street" });
  await expect(stops.filter({ hasText: "Power cut" })).toHaveText(/The whole street.*Said by .*Change/);
  await expect(bars).toContainText(/Power cut .* 1× /);
  expect(await explained()).toBeGreaterThan(before);

  await button(stops.filter({ hasText: "Power cut" }), /^Why/).click();
  await sheet.getByLabel("Note (optional)").fill("Half the street");
  // A colleague changes the reason while this sheet still shows "Power cut". Only the note was
  // edited here, so the save must leave the colleague's reason in place.
  const colleague = { reasonId: "reason-material", note: "The whole street" };
  // Repeats the caught request's address and headers with another body, so it goes to the same
  // stop with the same sign-in.
  await page.evaluate(
    async ([url, headers, body]) => (await fetch(url, { method: "POST", headers, body })).ok,
    [(await sent).url(), (await sent).headers(), JSON.stringify(colleague)] as const,
  );
  await button(sheet, "Save").click();
  await expect(stops.filter({ hasText: "Half the street" })).toContainText("Waiting for material");
});

test("the window chosen last is the one that shows", async ({ page, simulator }) => {
  await openAs(page, "admin", `/places/${simulator.world.people.company.sites[1]?.id}/downtime`);
  await expect(page.getByText("No shifts are set")).toBeVisible();
  const week = gate();
  // Holds back the 7-day requests until the gate opens, so the 30-day answer arrives first. The
  // pattern also accepts an encoded equals sign.
  await page.route(/days(=|%3D)7/, async (route) => {
    await week.opened;
    await route.continue();
  });
  await button(page, "7 days").click();
  await button(page, "30 days").click();
  const shifts = region(page, "Shift by shift").getByRole("listitem");
  await expect(shifts).toHaveCount(9);
  await expect(region(page, "Stops").getByRole("listitem")).toHaveCount(50);
  // Listening starts before the gate opens. The late answer must then not replace the nine shifts
  // already shown.
  const late = page.waitForResponse(/days(=|%3D)7/);
  week.open();
  await late;
  await expect(shifts).toHaveCount(9);
  await expect(shifts.first()).toBeInViewport();
  await expect(shifts.last()).not.toBeInViewport();
});

test("an only site opens by itself; its states are read again, and say when they are old", async ({
  page,
  simulator,
}) => {
  // The clock has to be in place before the page starts its timers, otherwise fastForward would
  // not move them.
  await page.clock.install();
  await openAs(page, "demo", "/places");
  const generator = button(page, /^Standby generator/);
  await expect(generator).toContainText("Not wired");
  const path = "/brand/api/estate/live";
  // Each row gives the state sent, the word for it, and the word once the next reading fails. A
  // fault stays a fault, while "Running" is no longer claimed and turns into "Unknown".
  for (const [state, word, later] of [
    ["fault", "Fault", "Fault"],
    ["running", "Running", "Unknown"],
  ] as const) {
    // Both answers hold for one request only, so each step of 20 seconds uses up one of them.
    simulator.trouble.requests({ path, status: 200, body: { assets: { "machine-7": { state } } }, times: 1 });
    await page.clock.fastForward(20_000);
    await expect(generator).toContainText(word);
    simulator.trouble.requests({ path, status: 500, times: 1 });
    await page.clock.fastForward(20_000);
    await expect(page.getByText("The server had a problem")).toBeVisible();
    await expect(generator).toContainText(later);
  }

  await button(page, /^Boiler room/).click();
  await button(page, /^Boiler pump/).click();
  await expect(page).toHaveURL(new RegExp(`${simulator.world.devices.named("KS1-2001")?.record.id}/control`));
});
