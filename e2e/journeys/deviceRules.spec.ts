/*
 * Plays through the rules, custom frames and meter pages of a controller's configuration against a
 * simulated device. The tests open a page, edit it through its visible controls, save, and then
 * look at the last data the device was sent. Calls made directly on the device play the part of
 * somebody else changing the same settings, so their place between opening and saving decides what
 * a test proves. The page counts rules and channels from one, while item indexes in the payload
 * count from zero.
 */
import type { Page } from "@playwright/test";
import {
  card,
  configPath,
  controllerOf,
  openConfig,
  pick,
  save,
  saveButton,
  sentTo,
} from "../deviceConfig/steps";
import { button, expect, expectAccessible, gate, test } from "../journey";

/**
 * Without the exact match, "IF" would fit each region whose name contains those two letters in
 * either case.
 */
const section = (page: Page, name: string) => page.getByRole("region", { name, exact: true });

/**
 * Hands back the last group of that kind, which is the new item as long as items are appended. The
 * locator is looked up again on each use, so after a second item of the same kind it points to
 * that one.
 */
const add = async (page: Page, to: string, kind: string) => {
  await section(page, to).getByRole("button", { name: "Add" }).click();
  await page.getByRole("dialog").getByRole("button", { name: kind }).click();
  // A count of zero waits until the dialog has left the document, which is stricter than being
  // hidden.
  await expect(page.locator("dialog")).toHaveCount(0);
  return section(page, to).getByRole("group", { name: kind }).last();
};

const choose = async (page: Page, rule: string, entry: string) => {
  await button(page, `More options: ${rule}`).click();
  await button(page, entry).click();
  await expect(page.locator("dialog")).toHaveCount(0);
};

test("a rule added from the second page takes the lowest free slot, runs, and is deleted", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // A function, because the signal has to be read anew at the simulator's present time before and
  // after the run.
  const spare = () => device.signals.get("do8")!.at(simulator.clock.now());
  await openConfig(page, device, "rules");
  // The new rule still becomes number 4 although this page shows slots 21 to 40, so the free slot
  // is sought in the whole list and not just among the visible ones.
  await button(page, "Next").click();
  await expect(page.getByText("Lights out")).toBeVisible();
  await button(page, "Add rule").click();
  await expect(page.getByRole("heading", { name: "Rule #4" })).toBeVisible();

  await page.getByLabel("Name").fill("Spare on");
  await page.getByRole("switch", { name: "On" }).check();
  // Typed with a decimal comma; the summary shows 5.5 and the device gets the number 5.5.
  await (await add(page, "IF", "Analog input")).getByLabel("Threshold").fill("5,5");
  await pick((await add(page, "THEN", "Digital output")).getByLabel("Channel"), "8");
  await expect(section(page, "IF")).toContainText("Analog input 1 > 5.5");
  await expectAccessible(page);
  await save(page);
  // Analog input 1 goes out as index 0 and channel 8 as index 7. Extra fields are ignored by this
  // match, but the arrays must have exactly these lengths.
  expect(sentTo(device).at(-1)?.["data"]).toMatchObject({
    id: 4,
    enable: 1,
    if_items: [{ type: 2, index: 0, triggle: 2, threshold: 5.5 }],
    then_items: [{ type: 9, index: 7, mode: 1 }],
  });

  // Saving leads back to the page of the list that people came from, so rule 4 is one page further
  // back.
  await expect(page.getByText("Slots 21–40 of 250")).toBeVisible();
  await button(page, "Previous").click();
  // Zero at this point shows that saving alone has not run the rule; the 1 below can then be put
  // down to "Run now".
  expect(spare()).toBe(0);
  await choose(page, "Spare on", "Run now");
  await expect(page.getByText("Rule 4 ran")).toBeVisible();
  expect(spare()).toBe(1);

  await choose(page, "Spare on", "Delete rule");
  await expect(button(page, "Spare on")).toHaveCount(0);

  // A save that ends after people have left the page must not close the next one.
  await button(page, "Fan when warm").click();
  await page.getByLabel("Name").fill("Fan when hot");
  const answer = gate();
  // Has to be in place before the save is tapped. Requests wait here until the gate opens, which
  // leaves time to go back while the save is still under way.
  await page.route("**/rpc/twoway/*", (route) => answer.opened.then(() => route.fallback()));
  await saveButton(page).click();
  await button(page, "Back").click();
  answer.open();
  await expect(page.getByText("Saved to the device.")).toBeVisible();
  // A page closed by mistake would close shortly after the message, so looking at once could pass
  // too early.
  await page.waitForTimeout(300);
  await expect(button(page, "Fan when hot")).toBeVisible();
});

test("a rule goes on after the phone has ended the app, with items of its own, and is saved though no answer says so", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, "rules/9");
  await page.getByLabel("Name").fill("Spare on");
  await pick((await add(page, "THEN", "Digital output")).getByLabel("Channel"), "7");
  // Until the phone has stored it.
  await page.waitForTimeout(1500);
  // The reload throws away what the page holds in memory; channel 7 can only come back from what
  // was stored.
  await page.reload();
  await expect(section(page, "THEN")).toContainText("7");
  // The new item must not be mixed up with the restored one. If both were taken for the same item,
  // choosing 8 would not leave 6 in the first and 7 in the second.
  await pick((await add(page, "THEN", "Digital output")).getByLabel("Channel"), "8");

  await page.route("**/rpc/twoway/*", async (route) => {
    // Just the request that carries the rule's actions loses its answer. Other calls pass, so the
    // page can still talk to the device.
    if (!route.request().postData()?.includes("then_items")) return route.fallback();
    // Delivers the save to the simulator by putting the path from "/api/" onwards behind the
    // simulator's address. The abort afterwards leaves the page with a network error although the
    // device has the data.
    await route.fetch({ url: simulator.url + /\/api\/.*/.exec(route.request().url())![0] });
    return route.abort();
  });
  await save(page);
  expect(sentTo(device).at(-1)?.["data"]).toMatchObject({ then_items: [{ index: 6 }, { index: 7 }] });
});

test("a command that is refused or only kept is not told as done", async ({ page, simulator }) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, "rules");
  await page.getByRole("switch", { name: "Rinse when low" }).click();
  await expect(page.getByText("Turned on")).toBeVisible();

  // Somebody else has deleted it in the meantime.
  await button(page, "More options: Emergency stop").click();
  // The deletion has to come after this second read has reached the device; otherwise the open
  // menu could already know that the rule is gone.
  await expect.poll(() => sentTo(device, "getConfig").length).toBe(2);
  device.callLocally("setConfig", { section: "ifttt", data: { cmd: "delete", ids: [2] } });
  await button(page, "Run now").click();
  await expect(page.getByText("The settings could not be read")).toBeVisible();
  await expect(button(page, "Emergency stop")).toHaveCount(0);

  device.disconnect();
  // From here on the device is offline. Running a rule fails outright, while the switch below
  // offers to keep the change for later.
  await choose(page, "Fan when warm", "Run now");
  await expect(page.getByText("That did not work. Is the device offline?")).toBeVisible();
  await expect(page.locator("dialog")).toHaveCount(0);
  const fan = page.getByRole("switch", { name: "Fan when warm" });
  await fan.click();
  await button(page, "Keep and send when it's back").click();
  await expect(page.getByText(/^Kept: sent/)).toBeVisible();
  // The device has not taken the change yet, so the switch goes on showing the rule as on.
  await expect(fan).toBeChecked();
  // Rule 2 was deleted before it could run and the fan's change is merely kept, so neither success
  // message may appear.
  await expect(page.getByText(/Turned off|Rule 2 ran/)).toHaveCount(0);
});

test("a full list takes no more, and deleting an item leaves the others as they are", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // Eight items fill the list. Each index equals its position, so an item can be recognised after
  // others have moved: the third has index 2 and is shown as channel 3.
  const then_items = Array.from({ length: 8 }, (_, index) => ({ type: 20, index, mode: 1, repeat: 3 }));
  device.callLocally("setConfig", { section: "ifttt_rule", data: { id: 9, then_items } });
  await openConfig(page, device, "rules/9");
  const then = section(page, "THEN");
  await expect(then.getByRole("button", { name: "Add" })).toBeDisabled();

  await then.getByRole("button", { name: /^Rule 3/ }).click();
  await button(page, "Channel: 3").click();
  await page.getByRole("searchbox").fill("240");
  await button(page, "240").click();
  // The third item is still open when the first one goes. Channel 240 staying in view shows that
  // the open editor follows its item and not its position.
  await then.getByRole("button", { name: "Delete" }).first().click();
  await expect(button(page, "Channel: 240")).toBeVisible();
  await expect(then.getByRole("button", { name: "Add" })).toBeEnabled();

  // Somebody else's changes to the former first item must not get into the one that is first now.
  const changed = then_items.with(0, { ...then_items[0]!, repeat: 9 });
  device.callLocally("setConfig", { section: "ifttt_rule", data: { id: 9, then_items: changed } });
  await saveButton(page).click();
  // The rule on the device is no longer what the page had read, so saving asks first.
  await page.getByRole("alertdialog").getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Saved to the device.")).toBeVisible();
  // Channel 240 becomes index 239 in the third item, then the first is cut off and seven remain.
  // Merging by position would carry the repeat of 9 into the new first item, which must keep 3.
  expect(sentTo(device).at(-1)?.["data"]).toMatchObject({
    then_items: then_items.with(2, { ...then_items[2]!, index: 239 }).slice(1),
  });

  // A save without changes keeps what somebody else has set.
  await expect(then).toHaveCount(0);
  // Loads the page afresh with the seven items, before the device is given all eight again behind
  // its back.
  await page.goto(configPath(device, "rules/9"));
  await expect(then).toBeVisible();
  device.callLocally("setConfig", { section: "ifttt_rule", data: { id: 9, then_items } });
  await save(page);
  expect(sentTo(device).at(-1)?.["data"]).toMatchObject({ then_items });
});

test("frames of one direction are never offered for saving under the other", async ({ page, simulator }) => {
  const device = controllerOf(simulator);
  const first = card(page, "#1");
  await openConfig(page, device, "custom");
  await first.getByLabel("Message").fill("NO HEX");

  // Going offline before the change of direction keeps the received frames from loading. What is
  // at hand then belongs to the other direction, so there must be no save button.
  device.disconnect();
  await page.getByRole("radio", { name: /^Receive/ }).check();
  await expect(page.getByRole("alert")).toContainText("offline");
  await expect(saveButton(page)).toHaveCount(0);

  device.connect();
  await page.getByRole("radio", { name: /^Send/ }).check();
  // The unsaved text has survived the change of direction and back.
  await expect(first.getByLabel("Message")).toHaveValue("NO HEX");
  await first.getByRole("button", { name: "UDP" }).click();
  await first.getByRole("button", { name: "HEX" }).click();
  // The message contains letters that are no hexadecimal digits, so it is rejected while HEX is
  // on. The next tap turns HEX off and the same text goes out with ishex 0.
  await save(page, "Frame 1 is not hexadecimal");
  await first.getByRole("button", { name: "HEX" }).click();
  await save(page);
  expect(sentTo(device, "protoCustom").at(-1)?.["data"]).toContainEqual(
    expect.objectContaining({ id: 1, message: "NO HEX", router: 3, ishex: 0 }),
  );
});

test("the energy monitor's meter page leaves a calibration alone that nobody touched", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // One slot carries a calibration and the other nothing but its id, which is sent back with type
  // 0.
  const slots = [{ id: 1, type: 3, enable: 1, calibration: 1.05 }, { id: 2 }];
  device.callLocally("setConfig", { section: "addon", data: slots });
  await openConfig(page, device, "meters/energy");
  await expect(card(page, "Meter 2").getByRole("switch")).toBeDisabled();
  await page.getByLabel("ADC GPIO").fill("34");
  await save(page);
  expect(sentTo(device).at(-1)?.["data"]).toMatchObject([{ gpio: 34, calibration: 1.05 }, { type: 0 }]);
});
