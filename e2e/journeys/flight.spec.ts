/*
 * Moves the browser from one time zone to another while the app is open. Times of past events and
 * one-off automations must follow the traveller, whereas a daily automation keeps the zone of its
 * home and names it when it differs. Editing it abroad must change nothing but the name.
 */
import { expect, openAs, test } from "../journey";

test("after a flight the app tells the new time, and an automation keeps the hours of its home", async ({
  page,
  simulator,
}) => {
  const { automations } = simulator.world;
  const devtools = await page.context().newCDPSession(page);
  const travelTo = async (timezoneId: string) => {
    await devtools.send("Emulation.setTimezoneOverride", { timezoneId });
    // Changing the zone sends no event by itself. This one makes the page look again, as if the
    // user had returned to it.
    await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  };
  const card = (name: string) =>
    page.getByRole("article").filter({ has: page.getByRole("button", { name, exact: true }) });
  const fireAt = new Date(String(automations.named("Change the filter")!.definition.trigger["fireAt"]));
  const clockIn = (timeZone: string) => fireAt.toLocaleTimeString("en-GB", { timeZone, timeStyle: "short" });

  await travelTo("Asia/Kolkata");
  await openAs(page, "demo", "/company/activity");
  const told = page.getByRole("time").first();
  // The date is arbitrary, only the time counts. Tokyo is 3.5 hours ahead of Kolkata, so 10:00
  // becomes 13:30. Parsing and formatting both use the test runner's own zone, which therefore
  // cancels out.
  const inKolkata = Date.parse(`2025-01-02 ${await told.innerText()}`);
  await travelTo("Asia/Tokyo");
  const inTokyo = new Date(inKolkata + 3.5 * 3_600_000);
  await expect(told).toHaveText(inTokyo.toLocaleTimeString("en-GB", { timeStyle: "short" }));

  await travelTo("Asia/Kolkata");
  await page.goto("/automations");
  await expect(card("Change the filter")).toContainText(clockIn("Asia/Kolkata"));
  await expect(card("Morning shift")).toContainText("06:30 · Mon");

  await travelTo("Asia/Tokyo");
  await expect(card("Change the filter")).toContainText(clockIn("Asia/Tokyo"));
  await expect(card("Morning shift")).toContainText("06:30 (Asia/Kolkata) · Mon");

  const before = automations.named("Morning shift")!.definition;
  await page
    .getByRole("button", { name: "Morning shift", exact: true })
    .click({ position: { x: 90, y: 24 } });
  await expect(page.getByLabel("Time", { exact: true })).toHaveValue("06:30");
  await expect(page.getByText("Asia/Kolkata", { exact: true })).toBeVisible();
  await page.getByLabel("Name").fill("Early shift");
  await page.getByRole("button", { name: "Save automation" }).click();
  await expect(card("Early shift")).toBeVisible();
  expect(automations.named("Early shift")!.definition).toEqual({ ...before, name: "Early shift" });
});
