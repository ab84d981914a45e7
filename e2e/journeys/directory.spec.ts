/*
 * Uses the device list as different people do: finding and filtering devices, grouping them,
 * administering them, and working while a part of the service fails. Results are checked in the
 * simulator's world or a second window where the page alone could be mistaken. The helper for
 * menus stops after its tap, because several actions go on in a further dialog which the test then
 * answers. Request failures, delays and gates are set just before the step they are meant to hit.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, openAs, test } from "../journey";

const pump = (page: Page) => page.getByRole("switch", { name: "Boiler pump" });
/**
 * The action is sought inside the dialog, since buttons of the same name may be on the page behind
 * it. It doesn't wait for the dialog to close.
 */
const choose = async (page: Page, thing: string, action: string | RegExp) => {
  await button(page, `More options: ${thing}`).click();
  await page.getByRole("dialog").getByRole("button", { name: action }).click();
};

test("a device is found by room, made a favourite and switched, and a second window follows", async ({
  page,
  context,
  simulator,
}) => {
  // Fixes the starting state, so that the room counts one device as on and the tap further down
  // turns it off.
  await simulator.world.devices.named("KS1-2001")?.call("setOutput", { index: 1, value: 1 }, 1000);
  await openAs(page, "demo", "/devices");
  // A page in the same context shares cookies and local storage with the first, so it needs no
  // sign-in of its own.
  const second = await context.newPage();
  await second.goto("/devices");
  await expect(pump(second)).toBeChecked();

  await button(page, "Boiler room").click();
  await expect(page.getByText("2 devices · 1 on")).toBeVisible();
  await expect(button(page, "Office climate")).toBeHidden();
  await choose(page, "Boiler pump", "Add to favourites");
  await page.getByRole("region", { name: "Favourites" }).getByRole("switch", { name: "Boiler pump" }).click();
  await expect(pump(second)).not.toBeChecked();
  // Without the exact match, this would also accept the earlier "2 devices · 1 on".
  await expect(page.getByText("2 devices", { exact: true })).toBeVisible();
  await expectAccessible(page);

  // This window didn't set the favourite itself; finding it after a reload shows that the mark is
  // kept outside the first page.
  await second.reload();
  await expect(second.getByRole("region", { name: "Favourites" })).toContainText("Boiler pump");
});

test("a tag narrows the list, which is as it was after a look at a device", async ({ page }) => {
  await openAs(page, "demo", "/devices");
  await button(page, "Any tag").click();
  await page.getByRole("menuitemcheckbox", { name: "cooling" }).click();
  await expect(pump(page)).toBeHidden();
  await button(page, "Chill room climate").click();
  await expect(page).toHaveURL(/devices\/device\//);
  await page.goBack();
  // The 2 is the count under the chosen tag, so the filter has outlived the visit to the device.
  await expect(button(page, "All devices 2")).toBeVisible();
});

test("a dimmer group is made and set", async ({ page, simulator }) => {
  await openAs(page, "demo", "/devices");
  await button(page, "New group").click();
  const sheet = page.getByRole("dialog", { name: "New group" });
  await sheet.getByLabel("Group name").fill("Lobby");
  await sheet.getByRole("radio", { name: "Dimmer" }).check();
  await sheet.getByRole("button", { name: "Devices" }).click();
  await page.getByRole("checkbox", { name: "Reception light" }).click();
  await button(page, "Done").click();
  await button(page, "Save").click();

  const lobby = page.getByRole("region", { name: "Lobby" });
  await lobby.getByRole("slider", { name: "Brightness" }).fill("40");
  // Waiting for the count gives the command time to arrive before the light's own signal is read
  // below. The group has one member, so a brightness of 40 makes one device on.
  await expect(lobby).toContainText("1 device · 1 on");
  const light = simulator.world.devices.named("KL1-3001")!;
  expect(light.signals.get("light1")?.at(simulator.clock.now())).toBe(40);
  await lobby.getByRole("button", { name: "All off" }).click();
  await expect(lobby.getByRole("slider")).toHaveValue("0");
});

test("a group asks once where an output is marked, and names the device that it didn't reach", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KS1-2001")!;
  await device.call("setOutput", { index: 1, value: 0 }, 1000);
  // A single output with the confirm mark is enough to make the whole group ask.
  simulator.world.channelNames.set(device.record.id, [{ key: "do1", name: "Feed pump", confirm: true }]);
  await openAs(page, "demo", "/devices");
  const question = page.getByRole("alertdialog", { name: "Turn on Pumps and fans?" });
  await page.getByRole("switch", { name: "Pumps and fans" }).click();
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect(question).toBeHidden();
  // The one call is the setup's own, so cancelling has sent nothing.
  expect(device.received).toHaveLength(1);

  await page.getByRole("switch", { name: "Pumps and fans" }).click();
  await question.getByRole("button", { name: "Yes" }).click();
  // One device out of reach doesn't hold up the others: the pump below is on all the same.
  await expect(page.getByText("Couldn't reach Freezer fan")).toBeVisible();
  await expect(pump(page)).toBeChecked();
});

test("an administrator moves, renames, shares and deletes a device", async ({ page, simulator }) => {
  // Taken before the renaming, since the id still finds the device when its name no longer does.
  const { record } = simulator.world.devices.named("KS1-2001")!;
  await openAs(page, "admin", "/devices");
  await choose(page, "Boiler pump", "Move to room…");
  await page.getByRole("dialog").getByRole("button", { name: "Offices" }).click();
  await button(page, "Boiler room").click();
  await expect(page.getByRole("region", { name: "Boiler room" })).toContainText("1 device");
  // The list is narrowed to one room, and the pump is now in this one; without the change its menu
  // could not be found below.
  await button(page, "Offices").click();

  await choose(page, "Boiler pump", "Rename");
  await page.getByLabel("Device name").fill("Feed pump");
  await button(page, "Save").click();
  await choose(page, "Feed pump", "Share with customer");
  await page.getByRole("dialog").getByText("Hill warehouse").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Share with customer" }).click();
  await expect(page.getByText("Shared “Feed pump” with Hill warehouse")).toBeVisible();

  await choose(page, "Feed pump", "Delete");
  // Slows the deletion down so that the busy row can be seen at all before it disappears.
  simulator.trouble.requests({ method: "DELETE", delay: 1500 });
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await expect(button(page, "More options: Feed pump")).toHaveAttribute("aria-busy", "true");
  await expect(button(page, "Feed pump")).toBeHidden();
  // A row can vanish from the list before the server is done, so the simulator is asked for the
  // device itself.
  await expect.poll(() => simulator.world.devices.all.has(record.id)).toBe(false);
});

test("without the brand backend the devices still show, and nobody is told that there are no alarms", async ({
  page,
  simulator,
}) => {
  // Fails the brand backend's device path alone; the list and the outputs come by another way and
  // still show.
  simulator.trouble.requests({ path: "/brand/api/devices", status: 500 });
  await openAs(page, "viewer", "/devices");
  await expect(page.getByRole("alert")).toContainText("Alarms not loaded");
  await button(page, "More options: Boiler pump").click();
  // Shows that the menu is open. Otherwise the count of zero below would also pass with no menu
  // there.
  await expect(button(page, "Copy device ID")).toBeVisible();
  await expect(button(page, /^(Rename|Share with customer|Delete)$/)).toHaveCount(0);
  await page.keyboard.press("Escape");

  await button(page, "Boiler pump").click();
  await expect(page.getByRole("region", { name: "Outputs" }).getByRole("switch")).toBeChecked();
  await page.goBack();

  await button(page, "With alarms").click();
  // Without its data this filter must report an error, as an empty list would read as "no alarms".
  await expect(page.getByRole("alert")).toContainText("Couldn't load devices");
  simulator.trouble.clear();
  await button(page, "Try again").click();
  // The pattern wants a count that starts with 1 to 9, so a reload that finds zero alarms doesn't
  // pass.
  await expect(button(page, /^With alarms [1-9]/)).toBeVisible();
});

test("a long list shows its first page at once, and searches only when it is whole", async ({ page }) => {
  const rest = gate();
  // Answers the list without the server: 500 lamps at once, and the 501st device only after the
  // gate opens. The total of 501 tells the page that more is to come.
  await page.route(/\/api\/devices\?status=all/, async (route) => {
    // Relies on the page number being the last parameter; "page=10" does not end with "page=0", so
    // it isn't taken for the first.
    const isFirst = route.request().url().endsWith("page=0");
    if (!isFirst) await rest.opened;
    const names = isFirst ? Array.from({ length: 500 }, (_, at) => `Lamp ${100 + at}`) : ["Valve"];
    const devices = names.map((name) => ({ id: crypto.randomUUID(), name }));
    // An answer made up here lacks the server's headers, and the browser would refuse it to a page
    // from another origin without this one.
    await route.fulfill({ json: { devices, total: 501 }, headers: { "access-control-allow-origin": "*" } });
  });
  await openAs(page, "demo", "/devices");
  await expect(button(page, "Lamp 100")).toBeVisible();
  await expect(page.getByText("501 devices")).toBeVisible();

  await page.getByRole("searchbox").fill("valve");
  await expect(button(page, "Lamp 100")).toBeHidden();
  // The lamp has gone, so the search is already applied, but "valve" may still be in the part not
  // yet loaded. Saying that nothing matches would be premature.
  await expect(page.getByText("No matches")).toBeHidden();
  rest.open();
  await expect(button(page, "Valve")).toBeVisible();
});
