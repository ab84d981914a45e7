/*
 * Exercises the pages for running a plant: overrides, batches, maintenance plans, work orders, the
 * scheduler and production. Actions are taken in the browser, and where a device is switched its
 * signal or its list of received commands is compared as well. Time passes by clock.advance, so
 * expiries and waits need no real waiting. Failed requests, lost answers, changed rights and
 * colleagues' changes are arranged through the simulator or a second page, mostly to show that
 * nothing is switched, started or overwritten unasked.
 */
import { ACCOUNTS } from "@kestrin/simulator";
import type { Locator, Page } from "@playwright/test";
import { expect, expectAccessible, loseAnswer, openAs, test } from "../journey";

/**
 * A string matches any part of the accessible name, whatever its case. Callers pass an anchored
 * pattern where that would find too much: "Override" would also match the "Overrides" button,
 * /^Override$/ doesn't.
 */
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole("button", { name });
const card = (within: Page | Locator, name: string) => within.getByRole("article", { name });
/**
 * The override form is a dialog itself, so the list of devices may be the second one open. last()
 * takes the one that comes later in the document.
 */
const pick = async (page: Page, device: string) => {
  await button(page, /^Device:/).click();
  await page.getByRole("dialog").last().getByText(device, { exact: true }).click();
};

test("an override goes back at expiry, a batch is held and stopped, and Operations counts both", async ({
  page,
  simulator,
}) => {
  const { devices, clock } = simulator.world;
  // A function, so that the signal is read at the clock's time of each call. A missing device or
  // signal gives undefined, which fails toBe(0) instead of passing as off.
  const spare = () => devices.named("KC8-1001")?.signals.get("do8")?.at(clock.now());
  await openAs(page, "demo", "/operations");
  await button(page, /Overrides/).click();
  await button(page, /^Override$/).click();
  const sheet = page.getByRole("dialog", { name: "Manual override" });
  simulator.trouble.requests({
    path: `/api/plugins/telemetry/DEVICE/${devices.named("KC8-1001")?.record.id}`,
    status: 500,
  });
  await pick(page, "Packing line");
  await sheet.getByRole("combobox").click();
  await page.getByRole("option", { name: "#8" }).click();
  await sheet.getByRole("slider", { name: "For" }).fill("240");
  // The numbering of the device's outputs can't be read, so nothing is switched.
  await button(sheet, "Apply override").click();
  await expect(sheet.getByRole("alert")).toBeVisible();
  expect(spare()).toBe(0);
  await expectAccessible(page);
  simulator.trouble.clear();
  // The form gets no answer to this attempt and can't tell whether the override of 240 minutes was
  // stored. Applying again with 5 must leave a single card, as two with the same name would fail
  // the check below, and it must end after 5 minutes.
  await loseAnswer(page, simulator, "/api/overrides");
  await button(sheet, "Apply override").click();
  await expect(sheet.getByRole("alert")).toBeVisible();
  await sheet.getByRole("slider", { name: "For" }).fill("5");
  await button(sheet, "Apply override").click();
  // Some seconds have gone by when the card is read, so 5 minutes show as 4 min and a varying
  // number of seconds.
  await expect(card(page, "Output 8 on")).toContainText(/Packing line · goes back in 4 min \d+ s/);
  expect(spare()).toBe(1);

  await page.goBack();
  // The tile begins with the number of active overrides, 2 with the one just made. After the
  // expiry below it begins with 1, while "3 in 24 h" stays, because that includes ended ones.
  await expect(button(page, /Overrides/)).toHaveText(/^2.*Overrides.*3 in 24 h/);
  await button(page, /Batches/).click();
  await button(page, /^CIP wash cycle/).click();
  await expect(page.getByRole("dialog").getByRole("listitem").first()).toContainText(
    "2 actions · then wait 120 s",
  );
  await button(page, "Close").click();
  await button(card(page, "CIP wash cycle"), "Start").click();
  // The recipe has a card of the same name in the library, so the region tells the two apart. The
  // locator is looked up at each use and still works after the page has been left and opened
  // again.
  const batch = card(page.getByRole("region", { name: "Running now" }), "CIP wash cycle");
  await button(batch, "Hold").click();
  await expect(batch).toContainText("Step 1 · on hold");
  await button(card(page.getByRole("region", { name: "Recipe library" }), "CIP wash cycle"), "Start").click();
  await expect(page.getByText("“CIP wash cycle” is running already.")).toBeVisible();
  await button(page, "Cancel").click();

  // Five minutes end the override, and would also be more than enough for the 120 s wait of step
  // 1. The batch is on hold, however, so it must still be at step 1 when it is resumed.
  clock.advance(5 * 60_000);
  expect(spare()).toBe(0);
  await page.goBack();
  await expect(button(page, /Batches/)).toHaveText(/^1.*Batches/);
  await expect(button(page, /Overrides/)).toHaveText(/^1.*Overrides.*3 in 24 h/);
  await button(page, /Batches/).click();
  // The card shows it before the server has heard of it.
  await Promise.all([page.waitForResponse(/resume$/), button(batch, "Resume").click()]);
  await expect(batch).toContainText("Step 1 · running");
  // 2 * 60,000 ms is exactly the 120 s that step 1 waits.
  clock.advance(2 * 60_000);
  await expect(batch).toContainText("Step 2 · running");
  await button(batch, "Stop").click();
  await button(page.getByRole("alertdialog").or(page.getByRole("dialog")), "Stop").click();
  await expect(page.getByText("3 recipes · 0 running")).toBeVisible();
});

test("a recipe that a colleague has started since the page was loaded doesn't start twice unasked", async ({
  page,
}) => {
  await openAs(page, "demo", "/recipes");
  const recipe = (at: Page) => card(at.getByRole("region", { name: "Recipe library" }), "CIP wash cycle");
  await expect(recipe(page)).toBeVisible();
  // A page of the same context shares its cookies and storage, so it is signed in already. The
  // first page stays open and isn't reloaded, so it is out of date once the batch has started
  // here.
  const colleague = await page.context().newPage();
  await colleague.goto("/recipes");
  await button(recipe(colleague), "Start").click();
  await expect(colleague.getByText("3 recipes · 1 running")).toBeVisible();
  await button(recipe(page), "Start").click();
  await expect(page.getByText("“CIP wash cycle” is running already.")).toBeVisible();
});

test("plans fill their quota, and a deletion makes room", async ({ page, simulator }) => {
  // Set before the page is opened. Three plans exist, so one more fills the quota and the next is
  // refused.
  simulator.world.plan.setLimit("maintenancePlans", 4);
  await openAs(page, "demo", "/maintenancePlans");
  await button(page, "New plan").click();
  const sheet = page.getByRole("dialog", { name: "New maintenance plan" });
  await button(sheet, "Create plan").click();
  await expect(sheet.getByText("Give it a name")).toBeVisible();
  await sheet.getByLabel("Name").fill("Test the fire doors");
  await button(sheet, /^Clear/).click();
  await button(sheet, "Create plan").click();
  await expect(card(page, "Test the fire doors").getByText("every 90 days", { exact: true })).toBeVisible();
  await expect(page.getByText("4 of 4 used")).toBeVisible();
  await button(page, "New plan").click();
  await expect(page.getByText("Your plan allows up to 4 maintenance plans.")).toBeVisible();

  await card(page, "Check the chiller").getByRole("switch").click();
  await expect(card(page, "Check the chiller").getByRole("switch")).not.toBeChecked();
  const conveyor = card(page, "Grease the conveyor");
  await button(conveyor, "Delete").click();
  // Delays the answer once by 1.5 seconds, or the loading sign on the card could be gone before it
  // is seen.
  simulator.trouble.requests({ path: "/brand/api/maintenance/plans", delay: 1500, times: 1 });
  await button(page.getByRole("alertdialog").or(page.getByRole("dialog")), "Delete").click();
  await expect(conveyor.getByRole("img", { name: "Loading" })).toBeVisible();
  // 3 + 1 created - 1 deleted = 3, so the plan that was switched off above still takes up a place.
  await expect(page.getByText("3 of 4 used")).toBeVisible();
});

test("the assistant raises an order, which is completed beside those of alarms and plans", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/opsAssistant");
  await button(page, /^Raise a high-priority/).click();
  await expect(page.getByRole("log")).toContainText("Raised “Inspect pump 2”");
  await page.getByRole("textbox").fill("Any alarms?");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("log")).toContainText(/\d+ alarms are active/);

  await page.goto("/workOrders");
  await expect(card(page, "Replace the power supply")).toContainText("In progress");
  const descaling = card(page, "Descale the boiler pump");
  await expect(descaling).toContainText("Open");
  const order = card(page, "Inspect pump 2");
  await button(order, "Start").click();
  await button(order, "Complete").click();
  await expect(order).toBeHidden();
  // Completing took the order out of the open list. The same locator finds it again once the
  // finished ones are unfolded.
  await button(page, /^Done · \d+/).click();
  await expect(order).toContainText(/Dana Meyer.*High.*Done/);

  // A colleague has already done it, and this page doesn't show that yet.
  const jobs = simulator.world.workOrders.all();
  const { order: stored } = jobs.find(({ order }) => order.title === "Descale the boiler pump")!;
  stored.status = "done";
  await button(descaling, "Start").click();
  await expect(page.getByText("Changed meanwhile")).toBeVisible();
  await expect(descaling).toContainText("Done");
  // The page has shown the conflict, and the Start pressed on an outdated card must not have
  // overwritten the stored status.
  expect(stored.status).toBe("done");
});

test("the viewer is refused, and keeps what was typed", async ({ page }) => {
  await openAs(page, "viewer", "/workOrders");
  await button(page, "New order").click();
  await page.getByLabel("Title").fill("Paint the gate");
  await button(page, "Create").click();
  await expect(page.getByRole("dialog").getByRole("alert")).toHaveText(
    "This needs the device-control permission",
  );
  // The refusal leaves the form open with its text, so nothing has to be typed again.
  await expect(page.getByLabel("Title")).toHaveValue("Paint the gate");
  await page.goto("/scheduler");
  await expect(button(page, "Send command")).toBeDisabled();
});

test("somebody with no rights at all gets where the entries lead, and no tile leads to a refusal", async ({
  page,
  simulator,
}) => {
  // Removed before signing in, so the app never gets to see the viewer's usual rights.
  delete simulator.world.people.byEmail(ACCOUNTS.viewer.email)!.additionalInfo["kestrinPermissions"];
  await openAs(page, "viewer", "/water");
  await expect(button(page, "Find sensors").first()).toBeVisible();
  await page.goto("/environment");
  await expect(button(page, "Comfort limits")).toBeVisible();
  await page.goto("/operations");
  await expect(button(page, /Batches/)).toBeVisible();
  await expect(page.getByText("Overrides")).toBeVisible();
  // The text checked above shows that the tile has been drawn. It stays as information, but
  // without a button, since it would lead to a refusal.
  await expect(button(page, /Overrides/)).toHaveCount(0);
  await button(page, /Rules/).click();
  await expect(page.getByRole("heading", { name: "Automations" })).toBeVisible();
});

test("the right to the scheduler opens it, without the right to flash firmware", async ({
  page,
  simulator,
}) => {
  const { additionalInfo } = simulator.world.people.byEmail(ACCOUNTS.viewer.email)!;
  // Replaces the whole object instead of adding to it, so the scheduler is the one page granted
  // here.
  additionalInfo["kestrinPermissions"] = { pages: { scheduler: true } };
  await openAs(page, "viewer", "/connect");
  await expect(button(page, /^Scheduler/)).toBeVisible();
  await expect(button(page, /^Firmware/)).toHaveCount(0);
  await button(page, /^Scheduler/).click();
  await expect(page.getByLabel("RPC method")).toBeVisible();
});

test("a command for an offline device acts on its return, and broken JSON sends nothing", async ({
  page,
  simulator,
}) => {
  const fan = simulator.world.devices.named("KS1-2002")!;
  await openAs(page, "demo", "/scheduler");
  await pick(page, "Freezer fan");
  // The spaces around the name have to be trimmed off: the device is expected to receive
  // "setOutput".
  await page.getByLabel("RPC method").fill(" setOutput ");
  await page.getByLabel("Params (JSON)").fill('{"index": 1, "value": 0}');
  await button(page, "Send command").click();
  await expect(page.getByText("Failed: The device is not connected")).toBeVisible();
  await page.getByRole("switch", { name: /^Keep it/ }).click();
  await button(page, "Send command").click();
  await expect(page.getByText("Queued; it is delivered when the device connects.")).toBeVisible();
  // The closing brace is missing. The switch for keeping a command is still on, so a broken one
  // that slipped through would turn up in the list when the device connects.
  await page.getByLabel("Params (JSON)").fill('{"index": 1');
  await button(page, "Send command").click();
  await expect(page.getByText("The params must be valid JSON.")).toBeVisible();

  expect(fan.received).toEqual([]);
  fan.connect();
  // Read directly after connect(), without a poll, so the queue has to be delivered by then. The
  // single entry also shows that the first attempt, which failed, was not kept.
  expect(fan.received).toMatchObject([{ method: "setOutput", params: { index: 1, value: 0 } }]);
});

test("a machine that can't be read says so, and takes no other with it", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")?.record.id;
  simulator.trouble.requests({
    path: `/api/plugins/telemetry/DEVICE/${line}/values/timeseries`,
    status: 500,
    times: 1,
  });
  await openAs(page, "demo", "/production");
  // Counts just the cards that show a figure. With three machines and one failed request that is 2
  // at first, and 3 after the retry.
  const read = page.getByRole("article").filter({ hasText: /\d+ made/ });
  await expect(read).toHaveCount(2);
  await expect(page.getByRole("article").getByRole("alert")).toContainText("Could not load this");
  await button(page, "Try again").click();
  await expect(read).toHaveCount(3);
});
