/*
 * Tests the pages of single devices and the lists that lead to them. A central theme is the two
 * roads to a device, through the cloud and over the local Wi-Fi: the tests cut the cloud off or
 * let it refuse, and then check on the simulated device which road a command took. Other tests
 * cover the history with its notes, live readings, and what an account with fewer rights gets to
 * see. Trouble and rights are set up before the step that should meet them.
 */
import type { Page } from "@playwright/test";
import { expect, expectAccessible, learned, openAs, test } from "../journey";

/**
 * Takes the type from the fixtures that a test's body receives, the third argument of `test`.
 */
type Simulator = Parameters<Parameters<typeof test>[2]>[0]["simulator"];

const deviceNamed = ({ world }: Simulator, name: string) => {
  const device = world.devices.named(name)!;
  return { device, address: `/devices/device/${device.record.id}` };
};
/** It is called by its number in the local network, and while the company's names can't be read. */
const horn = (page: Page) => page.getByRole("switch", { name: /^(Horn|Output 6)$/ });
/** The page's own note links there, too, once it is known that the cloud can't be reached. */
const onWifi = (page: Page) => page.getByRole("region", { name: "Controls" }).getByText("On this Wi-Fi");

test("the platform goes away, and an output still switches on this Wi-Fi until its token changes", async ({
  page,
  simulator,
}) => {
  const { device, address } = deviceNamed(simulator, "KC8-1001");
  // Lists the switch commands in the order in which the device got them, each with its road, so a
  // command sent twice or over the wrong road shows up.
  const switched = () =>
    device.received.filter(({ method }) => method === "setOutput").map(({ road, params }) => [road, params]);
  // It asks for confirmation whether this phone has stored that setting or nobody knows it.
  simulator.world.channelNames.set(device.record.id, [{ key: "do6", name: "Horn", confirm: true }]);
  // Clicks and confirms; the `confirm: true` set above makes the page ask each time.
  const turn = async () => {
    await horn(page).click();
    await page.getByRole("button", { name: "Yes" }).click();
  };
  await openAs(page, "demo", address);
  // Has to finish while the platform still answers, because the local road is used with the cloud
  // gone.
  await learned(page, device.record.id);
  await expect(horn(page)).not.toBeChecked();

  simulator.trouble.cloudDown(true);
  await turn();
  await expect(onWifi(page)).toBeVisible();
  await expect(horn(page)).toBeChecked();
  await expect.poll(switched).toEqual([["local", { index: 6, value: 1 }]]);

  // With the cloud still down, the page has to come up again from what the browser stored and go
  // on switching.
  await page.reload();
  await expect(page.getByRole("heading", { name: "Packing line" })).toBeVisible();
  await turn();
  await expect(page.getByText("Done")).toBeVisible();
  await expect(horn(page)).not.toBeChecked();
  await expect(page.getByRole("alertdialog")).toBeHidden();

  simulator.world.devices.network.changeToken(device);
  await turn();
  await expect(page.getByText(/^No answer from (Horn|Output 6)\. It may/)).toBeVisible();
  await expect(onWifi(page)).toBeHidden();
  // Two commands, on and off, came through. The third was made with the old token and isn't among
  // the commands received.
  expect(switched()).toHaveLength(2);
});

test("a device that counts its outputs from 0 switches the same relay on both roads", async ({
  page,
  simulator,
}) => {
  const { device, address } = deviceNamed(simulator, "KC8-1002");
  // Reads the relay itself. This device counts from 0, so output 6 is its index 5, and a wrong
  // offset on either road would leave `do6` unchanged even if the page reported success.
  const relay = () => device.signals.get("do6")?.at(simulator.world.clock.now());
  await openAs(page, "admin", address);
  await learned(page, device.record.id);
  await horn(page).click();
  await expect(page.getByText("Done")).toBeVisible();
  expect(relay()).toBe(1);

  simulator.trouble.cloudDown(true);
  await horn(page).click();
  await expect(onWifi(page)).toBeVisible();
  expect(relay()).toBe(0);
  // The count from 0 stays inside the commands; people still see the first output as number 1.
  await expect(page.getByRole("switch").first()).toHaveAccessibleName("Output 1");
});

test("what runs can be stopped, too, after its position couldn't be read again", async ({
  page,
  simulator,
}) => {
  const { device, address } = deviceNamed(simulator, "KC8-1001");
  const relay = () => device.signals.get("do6")?.at(simulator.world.clock.now());
  // Switches the output on before the page opens, so the first read shows it as running.
  await device.call("setOutput", { index: 6, value: 1 }, 1000);
  await openAs(page, "demo", address);
  await expect(horn(page)).toBeChecked();
  // Only the reading of the outputs is cut off. `fallback` lets the other calls through, including
  // the command that switches.
  await page.route(/plugins\/rpc/, (route) =>
    /getAllOutputs/.test(route.request().postData() ?? "") ? route.abort() : route.fallback(),
  );
  await page.route(/ext_state/, (route) => route.abort());
  const controls = page.getByRole("region", { name: "Controls" });
  await controls.getByRole("button", { name: "Refresh" }).click();
  await expect(page.getByText(/Last known/)).toBeVisible();
  // The page has just the last known position, "on", to go by. The click must still send "off",
  // which is checked at the relay.
  await horn(page).click();
  await expect.poll(relay).toBe(0);
});

test("a device's refusal is not tried again on this Wi-Fi", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KC8-1001");
  await openAs(page, "demo", address);
  await expect(horn(page)).not.toBeChecked();
  // There is no `times` here, so each such call is refused. An error in a normal answer is a
  // decision, unlike a cloud that can't be reached, so the command must not go out again on the
  // local road.
  simulator.trouble.requests({ path: "/api/plugins/rpc", status: 200, body: { status: "error" } });
  await horn(page).click();
  await expect(page.getByText("Control failed")).toBeVisible();
  await expect(horn(page)).not.toBeChecked();
  expect(device.received.filter(({ road }) => road === "local")).toEqual([]);
});

test("a note shows in the history beside the switching, and can be taken back", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", deviceNamed(simulator, "KC8-1001").address);
  await horn(page).click();
  await expect(page.getByText("Done")).toBeVisible();
  await page.getByRole("button", { name: /History and availability/ }).click();
  await expect(page.getByRole("heading", { name: "100% online" })).toBeVisible();

  // Refuses the first attempt to store the note. The second click below fills nothing in, so the
  // dialog must have kept the text.
  simulator.trouble.requests({ path: "/brand/api/devices", method: "POST", status: 400, times: 1 });
  await page.getByRole("button", { name: "Leave a note" }).click();
  await page.getByLabel("What you found, what you did").fill("Tested the horn.");
  await page.getByRole("button", { name: "Add note" }).click();
  await expect(page.getByText("The note was not saved")).toBeVisible();
  await page.getByRole("button", { name: "Add note" }).click();
  const entries = page.getByRole("main").getByRole("listitem");
  // The newest entry comes first: the note is above the switching that happened before it.
  await expect(entries.nth(0)).toContainText("Tested the horn.");
  await expect(entries.nth(1)).toContainText("Output 6 on");
  await expect(page.locator("dialog")).toHaveCount(0);
  await expectAccessible(page);

  // The oldest entry is beyond the first page.
  await expect(async () => {
    // `last()` is looked up anew in each round, so scrolling to it can load a further page until
    // the oldest entry is the last one.
    await entries.last().scrollIntoViewIfNeeded();
    await expect(entries.last()).toContainText("Added to the company", { timeout: 500 });
  }).toPass();

  await page.getByRole("button", { name: "Notes", exact: true }).click();
  // The filter leaves the new note and an older one. After the newer is removed, the list must
  // hold exactly the older.
  await expect(entries).toHaveCount(2);
  await entries.first().getByRole("button", { name: "Remove note" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Remove" }).click();
  await expect(entries).toHaveText([/Conveyor belt tightened/]);
});

test("a device is found by its type; its readings are live, and it is seen to go away", async ({
  page,
  simulator,
}) => {
  const { device } = deviceNamed(simulator, "KT1-4002");
  await openAs(page, "demo", "/devicesPage");
  await page.getByRole("button", { name: "Inactive 3" }).first().click();
  const inactive = page.getByRole("main").getByRole("button");
  await expect(inactive).toHaveCount(3);
  for (const name of ["Van 5", "Van 7", "Freezer fan"])
    await expect(inactive.filter({ hasText: name })).toBeVisible();
  await page.goBack();

  const climate = page.getByRole("button", { name: "KESTRIN-T1" });
  // The tile may be further down the page, so scrolling and looking are repeated together.
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(climate).toBeVisible({ timeout: 500 });
  }).toPass();
  await climate.click();
  await expect(page.getByRole("heading", { name: "KESTRIN-T1" })).toBeVisible();
  await page.getByRole("button", { name: "Search" }).click();
  await expect(page).toHaveURL(/deviceType=KESTRIN-T1&search=true/);
  await page.getByRole("button", { name: /Office climate/ }).click();

  await page.getByRole("button", { name: /^Humidity/ }).click();
  await expect(page.getByRole("heading", { name: "Humidity" })).toBeVisible();
  await expect(page.getByLabel(/Humidity, Last 24 hours/)).toBeVisible();
  // Measured while the page is open, so the new value has to appear without a reload.
  device.measure("humidity", 81);
  await expect(page.getByRole("button", { name: "Humidity 81 %" })).toBeVisible();
  await expect(page.getByRole("region", { name: "Controls" })).toBeHidden();

  device.disconnect();
  await expect(page.getByText("Offline for 0 min")).toBeVisible();
});

test("a device of the platform's list opens the dashboard that its profile names", async ({
  page,
  simulator,
}) => {
  const { devices, dashboards } = simulator.world;
  const { id } = dashboards.named("Energy")!;
  // Each profile names the same dashboard, so it doesn't matter which device comes first in the
  // list.
  for (const profile of devices.profiles.values()) profile.defaultDashboardId = id;
  await openAs(page, "demo", "/deviceList");
  await page.getByRole("button").filter({ hasText: "KESTRIN-" }).first().click();
  await expect(page).toHaveURL(new RegExp(`/dashboard/${id}\\?state=.`));
});

test("who may only look is offered nothing to switch or to program", async ({ page, simulator }) => {
  await openAs(page, "viewer", deviceNamed(simulator, "KC8-1001").address);
  // The output's state stays visible to this account, but its switch is disabled.
  await expect(horn(page)).toBeDisabled();
  await expect(page.getByText("8 outputs")).toBeVisible();
  await expect(page.getByRole("button", { name: /NFC|Configuration|web page/ })).toHaveCount(0);

  await page.goto("/devices/device/00000000-0000-4000-8000-000000000000");
  await expect(page.getByText("This device could not be found")).toBeVisible();
});
