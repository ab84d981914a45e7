/*
 * Covers automations, scenes and device swaps from the page down to what the simulated backend
 * stores and the devices receive. The tests arrange records or failures in `simulator`, act
 * through the page as one of its users, and compare the shown text with the stored automations,
 * runs and device logs. `chooseSwap` takes the two swap tests to the point where only the
 * confirmation is left. Several tests make a request fail and check that the page doesn't present
 * missing knowledge as a fact, such as "removed" or "none".
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

/**
 * Leaves both devices chosen and the swap not yet made; the caller presses "Swap in". `old` can't
 * be the boiler pump, since that name must be in the second list.
 */
const chooseSwap = async (page: Page, old: string, next: string) => {
  await button(page, "Swap a device").click();
  await button(page, "Replacing Choose a device").click();
  await page.getByRole("dialog", { name: "Replacing" }).getByText(old).click();
  await button(page, "With Choose a device").click();
  const picker = page.getByRole("dialog", { name: "With" });
  // Waits for the list to fill. Before that, the count of zero for the old device would pass
  // without proving that it is left out.
  await expect(picker.getByText("Boiler pump")).toBeVisible();
  await expect(picker.getByText(old)).toHaveCount(0);
  await picker.getByRole("searchbox").fill(next);
  await picker.getByText(next).click();
};

test("an idea is drafted and saved, and its waiting run is stopped; nonsense can't be saved", async ({
  page,
  simulator,
}) => {
  const { automations, clock, devices } = simulator.world;

  await openAs(page, "demo", "/automations");
  await button(page, "Describe it").click();
  await page.getByRole("textbox").fill("Purple monkey dishwasher");
  await button(page, "Draft it").click();
  await expect(page.getByText("It could not make an automation from that.")).toBeVisible();
  await expect(button(page, "Save it")).toHaveCount(0);
  await page.getByRole("textbox").fill("Turn Office climate on at 9 am");
  await button(page, "Draft it").click();
  // The sentence is understood this time, but the device has nothing to turn on, so the draft is
  // shown with its problem and can't be saved.
  await expect(page.getByText("To fix: Office climate has no output")).toBeVisible();
  await expect(button(page, "Save it")).toBeDisabled();
  // Leaving an unsaved draft asks first, so the dialog is gone only after the second button.
  await page.keyboard.press("Escape");
  await button(page, "Discard").click();
  await expect(page.locator("dialog")).toHaveCount(0);

  await button(page, /Turn Reception light on at sunset and off at 11 pm/).click();
  await expect(page.getByRole("dialog").getByRole("listitem")).toHaveText([
    "Reception light: output 1 on",
    "Wait until its condition holds (at most 24 h)",
    "Reception light: output 1 off",
  ]);
  await expectAccessible(page);
  await button(page, "Save it").click();
  await expect(page.getByText("Saved: Reception light on at sunset")).toBeVisible();

  const saved = automations.named("Reception light on at sunset")!;
  // For one hour of the day the condition already holds, so the run doesn't wait.
  if (automations.runNow(saved, saved.author).status !== "waiting") {
    // If the first run went straight through, an hour's advance brings the clock to a time when
    // the condition doesn't hold, and the second run waits as the steps below need.
    clock.advance(3_600_000);
    automations.runNow(saved, saved.author);
  }
  // The first action has been carried out although the run as a whole is still waiting. A missing
  // device or signal gives undefined and fails here too.
  expect(devices.named("KL1-3001")?.signals.get("light1")?.at(clock.now())).toBeGreaterThan(0);
  await button(page, "Runs of Reception light on at sunset").click();
  await button(page, /Run by hand Waiting Carries on at/).click();
  await expect(page.getByText("Waiting up to 24 h for its condition")).toBeVisible();
  await expectAccessible(page);
  await button(page, "Stop this run").click();
  // The confirmation has a button of the same name, so it is looked up inside the alert dialog.
  await page.getByRole("alertdialog").getByRole("button", { name: "Stop this run" }).click();
  await expect(page.getByText("Run stopped")).toBeVisible();
  await expect(page.getByText(/^Stopped by Dana/)).toBeVisible();
  await expect(button(page, "Stop this run")).toHaveCount(0);
  // The page's words alone don't prove the stop; the stored run must have ended as well.
  expect(automations.runs.of(saved.id)[0]?.status).toBe("cancelled");
});

test("a device is swapped after the dry run, and the scene switches the new one", async ({
  page,
  simulator,
}) => {
  const { devices, people } = simulator.world;
  const [old, next] = [devices.named("KS1-2002")!, devices.named("KS1-2003")!];
  // Gives the new device to the user's company before the page opens, so that the picker can offer
  // it.
  next.record.customerId = people.company.customerId;

  await openAs(page, "demo", "/smart");
  await page.getByRole("tab", { name: "Automations" }).click();
  await chooseSwap(page, "Freezer fan", "Yard lights");
  await expect(page.getByRole("dialog").getByRole("listitem")).toHaveText([
    "Chill room too warm Automation, in 1 place",
    "Pumps and fans off Scene, in 1 place",
  ]);
  await expectAccessible(page);
  // Fails one request only. The first press must report that nothing changed, and the same button
  // must then work without choosing the devices again.
  simulator.trouble.requests({ path: "/brand/api/automations/swap-device", status: 500, times: 1 });
  await button(page, "Swap in Yard lights").click();
  await expect(page.getByText("Nothing was changed")).toBeVisible();
  await button(page, "Swap in Yard lights").click();
  await expect(page.getByText("Yard lights is in their place now")).toBeVisible();

  await page.getByRole("tab", { name: "Scenes" }).click();
  const run = page.getByRole("article", { name: "Pumps and fans off" }).getByRole("button", { name: "Run" });
  await run.click();
  await expect(page.getByText("“Pumps and fans off” ran — 2 actions")).toBeVisible();
  // The list must match in length too: exactly one command, to the new device. The old one's empty
  // log shows that the scene no longer addresses it.
  expect(next.received).toMatchObject([{ method: "setOutput", params: { index: 1, value: 0 } }]);
  expect(old.received).toEqual([]);

  // With the new device offline, the next run must name the one action that failed rather than
  // report plain success.
  next.disconnect();
  // At once, it would count as the second half of a double tap.
  await page.waitForTimeout(1000);
  await run.click();
  await expect(page.getByText("“Pumps and fans off”: 1 didn't respond")).toBeVisible();
});

test("a swap whose answer is lost is checked again, and not called undone", async ({ page, simulator }) => {
  await openAs(page, "demo", "/automations");
  await chooseSwap(page, "Freezer fan", "Boiler pump");
  await expect(button(page, "Swap in Boiler pump")).toBeVisible();
  await page.route(
    "**/swap-device",
    async (route) => {
      // The swap is really carried out on the server, and only its answer is thrown away. The page
      // sees a broken connection although the change was made.
      await route.fetch({ url: `${simulator.url}/brand/api/automations/swap-device` });
      await route.abort();
    },
    { times: 1 },
  );
  await button(page, "Swap in Boiler pump").click();
  await expect(page.getByText("No connection.")).toBeVisible();
  // The page has to ask again after the error. It then finds no use of the old device, which shows
  // that the swap took place.
  await expect(page.getByText("No automation or scene uses Freezer fan")).toBeVisible();
});

test("the feed opens a run; only what is known to be gone reads “(removed)”", async ({ page, simulator }) => {
  const { automations, scenes } = simulator.world;
  const morning = automations.named("Morning shift")!;
  const run = automations.runNow(morning, morning.author);
  // The run has to finish while its scene still exists; the scene is deleted afterwards, so a
  // successful run now points to something gone.
  await expect.poll(() => run.status).toBe("ok");
  scenes.all().delete(scenes.named("Start of shift")!.id);
  // A function, because the same run is opened twice: once while scenes can't be loaded and once
  // when they can.
  const open = () =>
    button(page, /Morning shift ran/)
      .first()
      .click();

  simulator.trouble.requests({ path: "/brand/api/scenes", status: 500 });
  await openAs(page, "shiftLead", "/activity");
  await open();
  await expect(page.getByText("Started: Run by hand")).toBeVisible();
  // The list of scenes failed to load, so the page can't know whether this one is gone and falls
  // back to a general word for its name.
  await expect(page.getByText("Run the scene Scene")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.locator("dialog")).toHaveCount(0);

  // Now the list loads without the scene. That is knowledge, and only then may the step read as
  // removed.
  simulator.trouble.clear();
  await open();
  await expect(page.getByText("Run the scene (removed)")).toBeVisible();
});

test("a backend without homes doesn't call a home removed", async ({ page, simulator }) => {
  const lockUp = simulator.world.automations.named("Lock up after the last one")!;
  simulator.world.automations.runNow(lockUp, lockUp.author);
  // The backend answers that it has no such list, which says nothing about this home. The step
  // keeps a general name instead of being marked as removed.
  simulator.trouble.requests({ path: "/brand/api/homes", status: 404 });
  await openAs(page, "demo", "/automations");
  await button(page, "Runs of Lock up after the last one").click();
  await button(page, /Run by hand/)
    .first()
    .click();
  await expect(page.getByText("Arm Home: Away")).toBeVisible();
});

test("a device's page starts a timer for it, and has it replaced", async ({ page, simulator }) => {
  const { automations, devices } = simulator.world;
  const deviceId = devices.named("KC8-1002")!.record.id;
  await openAs(page, "admin", `/devices/device/${deviceId}/control`);
  await button(page, /Countdown timer/).click();
  await page.getByLabel("Name").fill("Open the dock");
  await button(page, "Save automation").click();

  await button(page, /Replace this device/).click();
  // Only the name was typed in. The device, the action and the single run must have been filled in
  // from the page where the timer was started.
  expect(automations.named("Open the dock")?.definition).toMatchObject({
    kind: "timer",
    oneShot: true,
    actions: [{ type: "device", deviceId, method: "setRelay", params: { index: 0, value: 1 } }],
  });
  // The device to be replaced is already set, as the swap was opened from its own page; only the
  // new one is left to choose.
  await button(page, "With Choose a device").click();
  await page.getByRole("dialog", { name: "With" }).getByText("Packing line").click();
  await expect(page.getByText("Dock controller is used in")).toBeVisible();
  // The timer saved a moment ago must count among the uses. The exact match keeps longer texts
  // that contain its name from passing.
  await expect(page.getByText("Open the dock", { exact: true })).toBeVisible();
});

test("scenes that can't be loaded for an action are not called none", async ({ page, simulator }) => {
  // Without a number of times, the failure lasts until `clear` is called, so repeated attempts by
  // the page fail as well.
  simulator.trouble.requests({ path: "/brand/api/scenes", status: 500 });
  await openAs(page, "demo", "/automations/new");
  await button(page, "Add").click();
  await page.getByText("Run scene").click();
  // Seeing this button first proves that loading has failed. Otherwise the absence of "No scenes
  // yet" could be checked while the list was still on its way.
  await expect(button(page, "Try again")).toBeVisible();
  await expect(page.getByText("No scenes yet")).toHaveCount(0);
  simulator.trouble.clear();
  await button(page, "Try again").click();
  await expect(page.getByText("Choose a scene")).toBeVisible();
});
