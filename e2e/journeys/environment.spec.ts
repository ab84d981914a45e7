/*
 * Checks the environment page, where comfort limits and zones decide how climate devices are rated
 * and grouped. The first journey passes through a mistyped number, a refused save and a successful
 * one, then looks at what the platform stored and at the page after a reload. The second makes the
 * settings unreadable and expects editing to be closed.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

const card = (page: Page, name: string) => page.getByRole("article", { name });

test("a tighter CO₂ limit and a new zone change the ratings, and are there on the next visit", async ({
  page,
  simulator,
}) => {
  const { devices, userSettings, people } = simulator.world;
  const office = devices.named("KT1-4002")!;
  // 800 is rated Good under the limits in force at first, and lies above the 700.5 entered later,
  // which turns the rating to Poor.
  office.measure("co2", 800);
  simulator.trouble.requests({ path: "/api/user/settings", method: "PUT", status: 500, times: 1 });
  await openAs(page, "demo", "/environment");
  await expect(card(page, "Office climate")).toContainText("Good");
  await expect(card(page, "Chill room climate")).toContainText("Fair");
  await expect(card(page, "Cellar")).toContainText("Poor");
  await expect(page.getByRole("img", { name: /^CO₂/ })).toBeVisible();
  await expectAccessible(page);

  await button(page, "Comfort limits").click();
  const highest = page.getByRole("group", { name: "CO₂ (ppm)" }).getByLabel("Highest");
  // Contains letters instead of zeros. It is refused in the form, so the one failing request set
  // above is still left for the next save.
  await highest.fill("7oo");
  await button(page, "Save").click();
  await expect(page.getByText("Enter a number")).toBeVisible();
  // A decimal comma is accepted and stored as 700.5.
  await highest.fill("700,5");
  await button(page, "Save").click();
  await expect(page.getByRole("dialog")).toContainText("Limits were not saved");
  await button(page, "Save").click();
  await expect(card(page, "Office climate")).toContainText("Poor");

  await button(page, "Zones").click();
  await button(page, "Add a zone").click();
  // The spaces around the name are dropped, as the stored zone below shows.
  await page.getByPlaceholder("For example: Floor 1, Greenhouse").fill(" Floor 1 ");
  await button(page, "Add").click();
  await button(page.getByRole("group", { name: "Floor 1" }), "Office climate").click();
  await button(page, "Save").click();
  await expect(page.locator("dialog")).toHaveCount(0);
  // The limits that weren't touched are stored together with the changed one, and a zone holds
  // device ids, not names.
  expect(userSettings.of(people.demo.demo.id)).toMatchObject({
    kestrinEnvThresholds: { temp: { min: 16, max: 30 }, co2: { max: 700.5 }, pm25: { max: 55 } },
    kestrinEnvZones: { "Floor 1": [office.record.id] },
  });

  await page.reload();
  await button(page, "Floor 1 (1)").click();
  // The array form allows exactly one card, so the other devices must be filtered out.
  await expect(page.getByRole("article")).toHaveText([/^Office climatePoor/]);
  await button(page, "Office climate").click();
  await expect(page.getByRole("dialog").getByRole("img", { name: /^Humidity/ })).toBeVisible();
});

test("limits and zones that could not be read can't be saved over", async ({ page, simulator }) => {
  // Set without a count, so reading fails however often the app tries.
  simulator.trouble.requests({ path: "/api/user/settings", status: 500 });
  await openAs(page, "demo", "/environment");
  await expect(page.getByText("Could not load the zones and limits")).toBeVisible();
  await expect(button(page, "Comfort limits")).toBeDisabled();
  await expect(button(page, "Zones")).toBeDisabled();
});
