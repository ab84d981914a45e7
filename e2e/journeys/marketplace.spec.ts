/*
 * Walks through the marketplace and the billing page, and checks how both deal with the limits of
 * a plan. The tests set a limit in the simulated world before the page opens, bring the account up
 * to it, and compare the messages on the page with what was stored or sent. The last test opens
 * the billing page as a viewer, who is shown less of it.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

const card = (page: Page, name: string) => page.getByRole("article", { name });
const sheet = (page: Page) => page.getByRole("dialog");

// Holds for every test here. The time zone and the position come back in the installed automation,
// so fixed values make it comparable on any machine.
test.use({
  timezoneId: "Asia/Kolkata",
  geolocation: { latitude: 20.5, longitude: 78.25 },
  permissions: ["geolocation"],
});

test("a template is installed switched off, and the next one meets the plan's limit", async ({
  page,
  simulator,
}) => {
  const { automations, plan, scenes } = simulator.world;
  // Leaves room for exactly one more. With 4 automations the limit is 5: the first installation
  // fills the plan and the second is refused.
  const limit = automations.all.size + 1;
  plan.setLimit("automations", limit);
  await openAs(page, "demo", "/marketplace");
  await button(page, "Lighting").click();
  await expect(page.getByRole("article")).toHaveCount(2);
  // The second press on the same filter takes it off again, so the list grows from 2 back to 13.
  await button(page, "Lighting").click();
  await expect(page.getByRole("article")).toHaveCount(13);

  await button(card(page, "Lights on at sunset"), "Install").click();
  await button(sheet(page), "Install").click();
  await expect(sheet(page)).toContainText("Enter the site’s latitude");
  await button(page, "Use where I am now").click();
  // The field shows five decimals, while the automation stores the plain number 20.5.
  await expect(page.getByLabel("Latitude")).toHaveValue("20.50000");
  await button(sheet(page), "Install").click();
  await expect(page.getByText("Automation installed (turned off)")).toBeVisible();
  expect(automations.named("Lights on at sunset")).toMatchObject({
    enabled: false,
    definition: { tz: "Asia/Kolkata", trigger: { lat: 20.5, lng: 78.25 } },
  });

  // `sheet` matches any dialog, so the old one must be gone before the next opens, or the locator
  // would find two.
  await expect(sheet(page)).toHaveCount(0);
  await button(card(page, "Lights off at bedtime"), "Install").click();
  await button(sheet(page), "Install").click();
  await expect(sheet(page)).toContainText(
    `Your plan allows ${limit} automations, and all of them are in use.`,
  );
  await page.keyboard.press("Escape");

  // The automations are used up by now, but a scene doesn't count among them and still installs.
  await button(card(page, "Film time"), "Install").click();
  await button(page.getByRole("dialog", { name: "Film time" }), "Install").click();
  await expect(page.getByText("Scene installed")).toBeVisible();
  expect(scenes.named("Film time")?.actions).toHaveLength(2);
});

test("the owner sees a full meter and asks for a bigger plan, once", async ({ page, simulator }) => {
  const { outbox, plan, staff } = simulator.world;
  const people = staff.all().length;
  // A limit equal to the number of people makes the meter full without adding anybody.
  plan.setLimit("users", people);
  await openAs(page, "demo", "/billing");
  await expect(card(page, "People")).toContainText(`${people} of ${people}At your plan limit`);
  await expect(page.getByText("₹1,49,990 / year + GST")).toBeVisible();
  await expectAccessible(page);

  await button(page, "Request a bigger plan").click();
  await page.getByLabel("Anything we should know").fill(" A second site ");
  await button(page, "Send request").click();
  await expect(page.getByText("Request sent. KESTRIN will contact you")).toBeVisible();
  // One message, with the spaces around the text removed. The array would not match if two had
  // been sent.
  expect(outbox.to("sales@kestrin.example")).toMatchObject([{ text: "A second site" }]);
  await expect(sheet(page)).toHaveCount(0);
  await button(page, "Request a bigger plan").click();
  await button(page, "Send request").click();
  await expect(sheet(page)).toContainText("Your request has already been sent.");
});

test("a member sees the price, and nothing of the paid period", async ({ page }) => {
  await openAs(page, "viewer", "/billing");
  await expect(page.getByText("Your company administrators manage the plan.")).toBeVisible();
  await expect(page.getByText("Price")).toBeVisible();
  // Checked after the price is visible, so that it isn't hidden merely because the page is still
  // loading.
  await expect(page.getByText("Paid until")).toBeHidden();
  await expect(button(page, "Request a bigger plan")).toBeHidden();
});
