/*
 * Follows two-step sign-in from set-up through use to turning it off, both when people choose it
 * and when their company demands it. The simulator's gate decides whether a second factor is
 * required, and its clock supplies the time for the codes. Trouble rules make single steps fail,
 * to show that a code once accepted stays accepted.
 */
import { ACCOUNTS, DEMO_PASSWORD, totp } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { comeBack, expect, expectAccessible, loseAnswer, openAs, signIn, test } from "../journey";

/** Begins the set-up, and gives the code that an authenticator app would show. */
const scan = async (page: Page, now: number) => {
  // The key is shown in groups, so the spaces are taken out before the code is worked out from it.
  // The code depends on the time passed in, which callers take from the simulator's clock.
  await page.getByRole("button", { name: "Set up an authenticator app" }).click();
  return totp((await page.locator("code").innerText()).replaceAll(" ", ""), now);
};

/**
 * Fails one request for backup codes only, so a later attempt would get through.
 */
const codesFail = { path: "/brand/api/security/two-factor/backup-codes", status: 500, times: 1 };

test("a company that requires it lets nobody past, and a backup code signs in once", async ({
  page,
  simulator,
}) => {
  // Set before the app opens, so the demand is met at the start and not in the middle of use.
  simulator.world.gate.requireSecondFactor(true);
  await openAs(page, "demo", "/more");
  await expect(page.getByText("Set it up to carry on")).toBeVisible();
  // The forced set-up must withstand both presses: scan needs its button right afterwards.
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");

  const right = await scan(page, simulator.clock.now());
  const field = page.getByRole("textbox", { name: /code/ });
  // Five digits are refused for their length, with a message other than the one for a wrong code.
  await field.fill("12345");
  await page.getByRole("button", { name: "Turn on" }).click();
  await expect(page.getByText("Enter the 6-digit code")).toBeVisible();
  // Should the right code happen to be 000000, 111111 is entered, so this one is wrong in every
  // case. No button is pressed: the sixth digit is enough to send it.
  await field.fill(right === "000000" ? "111111" : "000000");
  await expect(page.getByText("That code did not match.")).toBeVisible();
  // Typed key by key, as a person would after the refusal. Unlike fill, this doesn't replace the
  // field's content by itself.
  await field.pressSequentially(right);
  const backup = await page
    .getByRole("list", { name: "Your backup codes" })
    .locator("li")
    .first()
    .innerText();
  await page.getByRole("button", { name: "I have saved them" }).click();

  // What was refused in the background is shown now.
  await expect(page.getByText("Looked after by")).toBeVisible();
  await page.getByText("Two-step sign-in", { exact: true }).last().click();
  await expect(page.getByText("so it stays on.")).toBeVisible();
  await page.goto("/profile?fullscreen=true");
  await page.getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL("/login");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await page.getByRole("button", { name: /another way/i }).click();
  await page.getByRole("button", { name: /backup/i }).click();
  await page.getByRole("textbox").fill(backup);
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL("/home");
  const { people, secondFactor } = simulator.world;
  // That the code works only once is read from the simulator's list of remaining codes; no second
  // sign-in is tried with it.
  expect(secondFactor.codesOf(people.demo.demo).BACKUP_CODE).not.toContain(backup);
});

test("an accepted code counts, whatever fails after it; then it is turned off", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/twoStep");
  const right = await scan(page, simulator.clock.now());
  await expectAccessible(page);
  simulator.trouble.requests(codesFail);
  // Both requests that may follow the confirmation now fail, and the page must still show that
  // two-step sign-in is on.
  simulator.trouble.requests({ path: "/brand/api/security/me", status: 500 });
  await page.getByRole("textbox").fill(right);
  await expect(page.getByRole("heading", { name: "On", exact: true })).toBeVisible();
  await expect(page.getByText("Create backup codes")).toBeVisible();

  simulator.trouble.clear();
  await page.getByRole("button", { name: "Turn off" }).click();
  // The button in the question has the same name as the one that opened it, so the search is
  // limited to the dialog.
  await page.getByRole("alertdialog").getByRole("button", { name: "Turn off" }).click();
  await expect(page.getByText("Signing in only asks for your password.")).toBeVisible();
  expect(simulator.world.secondFactor.isOn(simulator.world.people.demo.demo)).toBe(false);
});

test("a refused call brings the forced page; a company that gives in closes it, and an accepted code, but no way back", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo");
  await expect(page.getByText("Factory floor").first()).toBeVisible();
  // The app is already running when the demand begins, so it can learn of it only from a call that
  // is refused.
  simulator.world.gate.requireSecondFactor(true);
  simulator.trouble.requests(codesFail);
  await page.getByRole("link", { name: "More" }).dispatchEvent("click");
  const wanted = page.getByText("Set it up to carry on");
  await expect(wanted).toBeVisible();
  // The company gives in while the set-up is showing. Coming back must close it and reveal the
  // page that was asked for beneath it.
  simulator.world.gate.requireSecondFactor(false);
  await comeBack(page);
  await expect(page.getByText("Looked after by")).toBeVisible();
  await expect(wanted).toBeHidden();
  simulator.world.gate.requireSecondFactor(true);
  await comeBack(page);
  await expect(wanted).toBeVisible();
  // Going back must not get round the demand: the set-up still has to be there for scan.
  await page.goBack();
  const right = await scan(page, simulator.clock.now());
  await loseAnswer(page, simulator, "/two-factor/authenticator/confirm");
  await page.getByRole("textbox", { name: /code/ }).fill(right);
  // The set-up closes although the answer to the confirmation is lost and the request for backup
  // codes is still due to fail.
  await expect(page.getByText("Your company requires it")).toHaveCount(0);
});
