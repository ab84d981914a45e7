import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, signIn, test } from "../journey";

test("a person signs in, and is still there after a reload", async ({ page, simulator }) => {
  await page.goto("/");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  expect(simulator.port).toBeGreaterThan(0);
  await page.reload();
  await expect(page).toHaveURL("/home");
});
