import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, signIn, test } from "../journey";

test("a link opens after the sign-in, with the home page below it", async ({ page, simulator }) => {
  expect(simulator.port).toBeGreaterThan(0);
  await page.goto("/places");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/places");
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/home");
  await expect(page.getByRole("link", { name: "Home" })).toHaveAttribute("aria-current", "page");
  await expect(page.getByRole("button", { name: "Back" })).toBeHidden();
});

test("a version that the server no longer takes stops at the update, and goes on once it is taken again", async ({
  page,
  request,
  simulator,
}) => {
  const announce = (version: string) =>
    request.post(`http://127.0.0.1:${simulator.port}/simulator/mobile`, {
      data: { versionInfo: { minVersion: version, latestVersion: version } },
    });
  await announce("1.10.0");
  await page.goto("/devices");
  await expect(page).toHaveURL("/updateRequired");
  await expect(page.getByRole("button", { name: "Update to 1.10.0" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Scan QR code" })).toBeVisible();

  await announce("1.0.0");
  await page.getByRole("button", { name: "Check again" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
});
