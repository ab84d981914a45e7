import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

const card = (page: Page, name: string) => page.getByRole("article", { name });
const choose = async (page: Page, field: string, name: string) => {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name }).click();
};

// Eight hours behind UTC, all year.
test.use({ timezoneId: "Etc/GMT+8" });

test("a weekly report is made in the phone's time, run, and mailed when due", async ({ page, simulator }) => {
  const { outbox, clock, scheduledReports } = simulator.world;
  await openAs(page, "demo", "/insights");
  await page.getByRole("tab", { name: "Reports" }).click();
  await button(page, "Schedule a report").click();
  const sheet = page.getByRole("dialog", { name: "New scheduled report" });
  await expect(sheet.getByRole("combobox", { name: "Time" })).toHaveText("07:00");
  await choose(page, "Kind", "Forecast");
  await choose(page, "How often", "Every week");
  await choose(page, "Time", "19:00");
  await sheet.getByLabel("Send to").fill("ana@works.example, ben@works");
  await button(sheet, "Create").click();
  await expect(sheet.getByRole("alert")).toHaveText("“ben@works” is not an email address.");
  await expectAccessible(page);

  await sheet.getByLabel("Send to").fill(" ana@works.example ");
  scheduledReports.notInPlan = ["forecast"];
  await button(sheet, "Create").click();
  await expect(sheet.getByRole("alert")).toHaveText("Your plan does not include this kind of report");
  scheduledReports.notInPlan = [];
  const sent = page.waitForRequest(
    (request) => request.method() === "POST" && request.url().includes("reports"),
  );
  await button(sheet, "Create").click();
  expect((await sent).postDataJSON()).toEqual({
    deviceId: simulator.world.devices.named("KS1-2001")?.record.id,
    deviceName: "Boiler pump",
    kind: "forecast",
    cadence: "weekly",
    hour: 3,
    weekday: 2,
    recipients: "ana@works.example",
  });
  await expect(page.getByText("Report scheduled")).toBeVisible();

  const report = card(page, "Forecast: Boiler pump");
  await expect(report).toContainText(/Every Mon at 19:00.*Last ran —, next in/);
  await button(report, "Run now").click();
  await expect(page.getByText("Report sent")).toBeVisible();
  await expect(report).toContainText("Last ran just now");
  const mails = () => outbox.to("ana@works.example");
  expect(mails()).toMatchObject([{ subject: "Your forecast report for Boiler pump" }]);

  clock.advance(7 * 86_400_000);
  expect(mails()).toHaveLength(2);
  expect(new Date(mails()[1]!.at).toUTCString()).toMatch(/^Tue, .* 03:00/);
});

test("without mail no report passes for sent; a schedule is switched off and deleted", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/insights");
  await page.getByRole("tab", { name: "Reports" }).click();
  const report = card(page, "Data export: Main energy meter");
  await expect(report).toBeVisible();
  simulator.world.scheduledReports.smtp = false;
  await button(report, "Run now").click();
  await expect(page.getByText("Email is not set up on the server").locator("visible=true")).toHaveCount(2);

  await report.getByRole("switch").click();
  await expect(report.getByRole("switch")).not.toBeChecked();
  await button(report, "Delete").click();
  await expect(page.getByRole("alertdialog")).toContainText("The Data export report for Main energy meter");
  await button(page.getByRole("alertdialog"), "Delete").click();
  await expect(page.getByText(/open, 1 scheduled report$/)).toBeVisible();
});

test("an insight whose acknowledgement is refused comes back in its place", async ({ page, simulator }) => {
  await openAs(page, "demo", "/insights");
  const titles = page.getByRole("article").getByRole("heading");
  await expect(page.getByRole("article").first()).toContainText(/Critical.*It has stopped reporting/);
  const before = await titles.allInnerTexts();
  const refuse = () =>
    simulator.trouble.requests({
      path: "/brand/api/insights/",
      method: "POST",
      status: 400,
      delay: 700,
      times: 1,
    });

  refuse();
  await button(page, "Acknowledge").first().click();
  await expect(titles).toHaveText(before.slice(1));
  await expect(page.getByText("Could not acknowledge. Try again.")).toBeVisible();
  await expect(titles).toHaveText(before);

  refuse();
  await button(page, "Acknowledge all").click();
  await expect(titles).toHaveText(before.slice(0, 1));
  await button(page, "Acknowledge all").click();
  await expect(page.getByText("All insights acknowledged")).toBeVisible();
  await page.reload();
  await expect(page.getByText("Nothing needs your attention")).toBeVisible();
});
