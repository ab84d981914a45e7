/*
 * Checks the page of quick controls from an empty list of favourites, which is written straight
 * into the simulator before each test. In the first journey devices are chosen and saved, then one
 * is switched with the cloud down, by what the app stored earlier about the local network. The
 * second makes the settings unreadable and expects an error instead of an empty list.
 */
import { readDeviceStorage } from "../deviceStorage";
import { expect, expectAccessible, openAs, test } from "../journey";

test.beforeEach(({ simulator: { world } }) =>
  world.userSettings.set(world.people.demo.demo.id, { kestrinFavourites: [] }),
);

test("favourites are chosen, and one is switched after a start without the cloud", async ({
  page,
  simulator,
}) => {
  const pump = simulator.world.devices.named("KS1-2001")!;
  // With confirm set, switching this output off has to be agreed to in a dialog that uses its
  // name.
  const well = { key: "do1", name: "Well", confirm: true };
  simulator.world.channelNames.set(pump.record.id, [well]);
  await openAs(page, "demo", "/quickControls");
  await page.getByRole("main").getByRole("button", { name: "Choose devices" }).click();
  const sheet = page.getByRole("dialog", { name: "Devices for quick controls" });
  for (const name of ["Packing line", "Boiler pump"]) await sheet.getByText(name).click();
  // It has no outputs to switch.
  await expect(sheet.getByText("Main energy meter")).toHaveCount(0);
  await sheet.getByRole("button", { name: "Save (2)" }).click();
  await expect(sheet).toBeHidden();
  await expect(page.getByRole("main").getByRole("heading")).toHaveText(["Packing line", "Boiler pump"]);
  const card = page.getByRole("region", { name: "Boiler pump" });
  await expect(card.getByRole("switch")).toBeChecked();
  await expectAccessible(page);

  // The last thing that the app stores about the local network.
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  // The cloud goes down only after the local channels are stored, as the reload has nothing else
  // to reach the device by.
  simulator.trouble.cloudDown(true);
  await page.reload();
  await expect(card.getByText("On this Wi-Fi")).toBeVisible();
  await card.getByRole("switch", { name: "Well" }).click();
  await page
    .getByRole("alertdialog", { name: "Turn off Well?" })
    .getByRole("button", { name: "Yes" })
    .click();
  await expect(card.getByText("Done")).toBeVisible();
  // Output do1 has index 1, and off is value 0. The road shows that the order came over the local
  // network.
  expect(pump.received.at(-1)).toMatchObject({ road: "local", params: { index: 1, value: 0 } });
});

test("favourites that could not be read don't pass for none", async ({ page }) => {
  await openAs(page, "demo", "/more");
  await page.route(/api\/user\/settings/, (route) => route.abort());
  await page.goto("/quickControls");
  await expect(page.getByRole("button", { name: "Try again" })).toBeVisible();
  // Choosing is barred while the saved list is unknown, since a list saved now could replace one
  // that nobody has seen.
  await expect(page.getByRole("button", { name: "Choose devices" })).toBeDisabled();
  await page.unrouteAll();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByText("No quick controls yet")).toBeVisible();
});
