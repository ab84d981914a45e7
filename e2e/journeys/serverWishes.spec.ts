/*
 * Checks that the app follows what the server and the embedded web application tell it. The first
 * two tests post new settings to the simulator, and do so before the page loads or reloads, since
 * that is when the app has to take them in. The last one has a file handed over by the web
 * application inside its frame.
 */
import { readFile } from "node:fs/promises";
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, openAs, signIn, test } from "../journey";

test("a sign-in opens the first page of the server's layout, under the icons that it names", async ({
  page,
  request,
  simulator,
}) => {
  const pages = [
    { id: "DEVICES", icon: "factory" },
    { id: "HOME", icon: "no_such_icon" },
    { id: "ALARMS", icon: "factory" },
  ];
  await request.post(`${simulator.url}/simulator/mobile`, { data: { pages } });
  // The layout comes 300 ms late, so the app has to wait for it and not open the home page
  // meanwhile.
  simulator.trouble.requests({ path: "/api/mobile", delay: 300 });
  await page.goto("/");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/devices");

  const bar = page.getByRole("navigation", { name: "Pages" });
  // Compares icons by the outline of their first path. Devices and Alarms share a name and must
  // look alike, while Home has an unknown one and must not borrow theirs.
  const icon = (name: string) => bar.getByRole("link", { name }).locator("path").first().getAttribute("d");
  expect(await icon("Devices")).toBe(await icon("Alarms"));
  expect(await icon("Devices")).not.toBe(await icon("Home"));
});

test("nobody goes on with a server that the app can no longer work with", async ({
  page,
  request,
  simulator,
}) => {
  // Signs in while the version is still accepted, so that the reload meets the old one with a
  // session in place.
  await openAs(page, "demo");
  await expect(page.getByRole("navigation", { name: "Pages" })).toBeVisible();
  await request.post(`${simulator.url}/simulator/mobile`, { data: { platformVersion: "3.8.0" } });
  await page.reload();
  await expect(page).toHaveURL(/login/);
  await expect(page.getByText("Unsupported Orvanta platform version: 3.8.0")).toBeVisible();
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
});

test("a file of the web application is saved, or the app says that it was not", async ({ page }) => {
  await openAs(page, "demo", "/web?path=%2Fhomes");
  const button = page.frameLocator("iframe:not([hidden])").getByRole("button", { name: "Save this page" });
  // Waits and clicks together, so the download can't begin before somebody listens.
  const [download] = await Promise.all([page.waitForEvent("download"), button.click()]);
  expect(download.suggestedFilename()).toBe("page.txt");
  expect(await readFile(await download.path(), "utf8")).toContain("/homes");

  // Sends the download message without any file in it, which the app has to report as a failure.
  await button.evaluate(() => parent.postMessage({ type: "kestrin:download" }, "*"));
  await expect(page.getByText("The file could not be saved.")).toBeVisible();
});
