import type { Locator, Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

const hour = 3_600_000;

const card = (page: Page, name: string) => page.getByRole("article", { name });
const figure = (within: Page | Locator, label: string) =>
  within.locator("span", { hasText: new RegExp(`^${label}$`) }).locator("xpath=preceding-sibling::span[1]");

test("a tank is found and set up, the backend runs its pump, and a silent device takes the pill back", async ({
  page,
  simulator,
}) => {
  const { house, copies } = simulator.world.water;
  const marked = [{ key: "do3", name: "Drain valve", confirm: true }];
  const body = { channels: { [house.record.id]: marked } };
  simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 200, body });
  await page.clock.install();
  await openAs(page, "demo", "/water");
  await expect(card(page, "Rain cistern")).toContainText("18%LOW");
  await expectAccessible(page);

  await button(page, "Find sensors").click();
  await page.getByRole("button", { name: /^Garden tank/ }).click();
  const editor = page.getByRole("dialog", { name: "Set up the tank" });
  await editor.getByLabel("Distance when empty (cm)").fill("120");
  await editor.getByLabel("Distance when full (cm)").fill("2o");
  await editor.getByRole("combobox").click();
  await page.getByRole("option", { name: "The same device" }).click();
  await editor.getByText("2", { exact: true }).click();
  await editor.getByLabel("Start the pump below %").fill("40");
  await editor.getByLabel("Stop the pump at %").fill("900");
  await button(editor, "Save").click();
  await expect(editor.getByLabel("Distance when full (cm)")).toHaveAttribute("aria-invalid", "true");
  await expect(editor.getByText("From 0 to 100")).toBeVisible();
  await editor.getByLabel("Stop the pump at %").fill("90");

  await editor.getByLabel("Distance when full (cm)").fill("20,0");
  simulator.trouble.requests({ path: "/brand/api/water/devices", status: 500, times: 1 });
  await button(editor, "Save").click();
  await expect(editor).toContainText("did not take it");
  expect(copies()).toHaveLength(3);
  await button(editor, "Save").click();
  await expect(editor).toBeHidden();
  const tank = card(page, "Garden tank");
  await expect(tank).toContainText("500 L of 1000 L50%");

  await button(card(page, "Output 3, Cellar"), "OFF").click();
  await button(page.getByRole("alertdialog", { name: "Turn on Drain valve?" }), "Yes").click();
  await expect.poll(() => house.received.at(-1)?.params).toEqual({ index: 3, value: 1 });

  simulator.clock.advance(6 * hour);
  await page.clock.fastForward(15_000);
  await expect(button(tank, "Pump on")).toBeVisible();

  simulator.trouble.silenceDevice(house.record.id);
  await button(tank, "Pump on").click();
  await expect(button(tank, "Pump off")).toBeVisible();
  await page.clock.fastForward(14_000);
  await expect(
    page.getByText("No answer from Garden tank yet. It is sent again for a minute."),
  ).toBeVisible();
  await expect(button(tank, "Pump on")).toBeVisible();
  house.disconnect();
  simulator.clock.advance(7 * hour);
  await page.clock.fastForward(7 * hour);
  await expect(tank).toContainText(/Updated .* ago/);
  await expect(button(tank, /^Pump on · .* ago/)).toBeVisible();
});

test("a tank tells how long it lasts, and is removed only when both servers agree", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/water");
  await button(page, "Acknowledge").click();
  await expect(page.getByText("Rain cistern is low")).toBeHidden();
  await button(page, "Rain cistern").click();
  await expect(figure(page.getByRole("dialog"), "Days until empty")).toHaveText("3.0");
  await button(page, "Edit").click();

  const remove = async () => {
    await button(page, "Remove sensor").click();
    await button(page, "Remove").click();
  };
  simulator.trouble.requests({ path: "/api/user/settings", method: "PUT", status: 500, times: 1 });
  await remove();
  await expect(page.getByText("Could not remove. Try again.")).toBeVisible();
  await remove();
  await expect(page.getByText("1 tank, 1 flow meter")).toBeVisible();
  await expect(page.locator("dialog")).toHaveCount(0);
});

test("a tank's pump stops where the form says so, and no output goes on that the backend has let go", async ({
  page,
  simulator,
}) => {
  const { userSettings, people, water } = simulator.world;
  const { house, copies } = water;
  const { id } = house.record;
  const tanks = userSettings.of(people.demo.demo.id)["kestrinWaterTanks"] as Record<string, object>;
  const stopAt = (autoOff: number | null) =>
    userSettings.set(people.demo.demo.id, {
      kestrinWaterTanks: { [`${id}:0`]: { ...tanks[`${id}:0`], autoOn: null, autoOff } },
    });
  stopAt(null);
  await openAs(page, "demo", "/water");
  const editor = page.getByRole("dialog", { name: "Edit the tank" });
  const start = editor.getByLabel("Start the pump below %");
  const edit = async () => {
    await button(page, "Roof tank").click();
    await button(page, "Edit").click();
  };

  await edit();
  await start.fill("95");
  await button(editor, "Save").click();
  await expect(editor).toContainText("It has to start at a lower level than it stops");
  await start.fill("40");
  // On another phone, meanwhile.
  stopAt(30);
  await button(editor, "Save").click();
  await expect(editor).toBeHidden();
  const pumpOf = () => copies().find(({ sensorIndex }) => sensorIndex === 0);
  expect(pumpOf()).toMatchObject({ autoOnPct: 40, autoOffPct: 90, pump: { index: 0 } });

  const lastSwitched = () => house.received.findLast(({ method }) => method === "setOutput")?.params;
  await button(card(page, "Roof tank"), "Pump off").click();
  await expect(button(card(page, "Roof tank"), "Pump on")).toBeVisible();
  await edit();
  await editor.getByText("2", { exact: true }).click();
  await button(editor, "Save").click();
  await expect(editor).toBeHidden();
  await expect.poll(lastSwitched).toEqual({ index: 1, value: 0 });

  await button(card(page, "Roof tank"), "Pump off").click();
  await expect(button(card(page, "Roof tank"), "Pump on")).toBeVisible();
  await edit();
  await button(page, "Remove sensor").click();
  await button(page, "Remove").click();
  await expect.poll(lastSwitched).toEqual({ index: 2, value: 0 });
});

test("a tank that bears its neighbour's level is pointed out, and found again under its own", async ({
  page,
  simulator,
}) => {
  const { water, userSettings, people } = simulator.world;
  const { id } = water.house.record;
  userSettings.set(people.demo.demo.id, {
    kestrinWaterTanks: { [`${id}:1`]: { label: "Roof tank", emptyDist: 1800, fullDist: 200 } },
    kestrinWaterFlows: {},
  });
  await openAs(page, "demo", "/water");
  const roof = card(page, "Roof tank");
  await expect(roof).toContainText("No reading");
  await expect(roof).toContainText("Linked to the wrong sensor");
  await expectAccessible(page);

  await button(page, "Roof tank").click();
  await button(page, "Edit").click();
  await button(page, "Remove sensor").click();
  await button(page, "Remove").click();
  await button(page, "Find sensors").first().click();
  await page.getByRole("button", { name: /^Roof tank/ }).click();
  await button(page, "Save").click();
  await expect(roof).toContainText(/\d%/);
  await expect(roof).not.toContainText("wrong sensor");
  expect(Object.keys(userSettings.of(people.demo.demo.id)["kestrinWaterTanks"] as object)).toEqual([
    `${id}:0`,
  ]);
});

test("the bill follows the tariff, which is saved only when it was read and holds numbers", async ({
  page,
  simulator,
}) => {
  simulator.trouble.requests({ path: "/brand/api/water/tariff", status: 500, times: 1 });
  await openAs(page, "demo", "/water");
  await expect(page.getByText("Could not load the tariff")).toBeVisible();
  await expect(button(page, "Save tariff")).toBeHidden();
  await button(page, "Try again").click();

  const saves: unknown[] = [];
  page.on(
    "request",
    (request) =>
      request.method() === "PUT" && request.url().endsWith("/tariff") && saves.push(request.postDataJSON()),
  );
  await page.getByLabel("Rate per kL").fill("abc");
  await button(page, "Save tariff").click();
  await expect(page.getByText("Enter a number")).toBeVisible();
  await page.getByLabel("Rate per kL").fill("12,5");
  await button(page, "Save tariff").click();
  await expect(page.getByText("Tariff saved")).toBeVisible();
  expect(saves).toEqual([
    { currency: "INR", ratePerKl: 12.5, fixedCharge: 150, taxPct: 5, budget: 5000, cycleDay: 1 },
  ]);
  const number = async (label: string) => Number.parseFloat(await figure(page, label).innerText());
  await expect
    .poll(async () => Math.abs((await number("Cost so far")) - ((await number("Used")) * 12.5 + 150) * 1.05))
    .toBeLessThan(1);
});

test("a viewer sees the pump and can't switch it", async ({ page }) => {
  await openAs(page, "viewer", "/water");
  await expect(button(card(page, "Roof tank"), "Pump off")).toBeDisabled();
  await expect(page.getByText("You can see these, but not switch them.")).toBeVisible();
  await page.getByRole("button", { name: /^Reports/ }).click();
  await button(page, "Run report").click();
  await expect(page.getByRole("cell", { name: "1 · Roof tank" }).first()).toBeVisible();
});
