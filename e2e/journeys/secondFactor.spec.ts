/*
 * Signs in with accounts that have a second factor or must set one up. The codes come from the
 * simulator's store or outbox, or are computed from the key that the page shows. Two clocks are at
 * work: the simulator's decides which code is current, and the browser's drives the countdown on
 * the page, so a test has to move the one that its step depends on, or both.
 */
import { ACCOUNTS, DEMO_PASSWORD, totp } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, signIn, test } from "../journey";

/** The last digit sends the code. */
const enterCode = async (page: Page, label: string, code = "") => {
  // Typed key by key, so that the page sees the last digit arrive. An undefined code becomes an
  // empty text: nothing is typed, and the check that follows fails.
  await page.getByLabel(label, { exact: true }).pressSequentially(code);
};

test("a code from the authenticator app completes a sign-in, and the link that was followed opens", async ({
  page,
  simulator,
}) => {
  const { secondFactor, people } = simulator.world;
  // A function, because the code changes with the simulator's time and has to be read right before
  // it is typed.
  const code = () => secondFactor.codesOf(people.demo.secondFactor).TOTP ?? "";
  await page.goto("/deviceList");
  await signIn(page, ACCOUNTS.secondFactor.email, DEMO_PASSWORD);
  await expect(page.getByRole("heading", { name: "Verify your identity" })).toBeVisible();

  // The wrong code has to be wrong for certain: should the current one be 000000, then 000001 is
  // typed.
  await enterCode(page, "Code", code() === "000000" ? "000001" : "000000");
  await expect(page.getByText("That code is not right. Try again.")).toBeVisible();
  await enterCode(page, "Code", code());
  await expect(page).toHaveURL("/deviceList");
  // The newest devices come first, and all of them are about as old as the simulator's data.
  await expect(
    page
      .getByRole("main")
      .getByRole("button", { name: /KESTRIN-\w+ Active$/ })
      .first(),
  ).toBeVisible();
});

test("another way sends a code by email, and a new one after half a minute", async ({ page, simulator }) => {
  const { email } = ACCOUNTS.secondFactor;
  const codes = () => simulator.world.outbox.to(email).map(({ code }) => code);
  // Installed before the page loads, so that the countdown runs on the clock that is wound forward
  // below.
  await page.clock.install();
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  await page.getByRole("button", { name: "Try another way" }).click();
  await page.getByRole("button", { name: "Email" }).click();
  await expect(page.getByText("A security code has been sent to your email address")).toBeVisible();
  await expect(page.getByRole("button", { name: /^Resend code in \d+ seconds$/ })).toBeDisabled();

  // Both clocks go on by the same 30 seconds, so that the server and the countdown agree that a
  // new code is due.
  simulator.clock.advance(30_000);
  await page.clock.fastForward(30_000);
  // Exact, as the label with the remaining seconds also begins with these words.
  await page.getByRole("button", { name: "Resend code", exact: true }).click();
  await expect.poll(codes).toHaveLength(2);
  // The newest of the two mails counts.
  await enterCode(page, "Email code", codes().at(-1));
  await expect(page).toHaveURL("/home");
});

test("who must have a second factor sets up two, and signs in with the last", async ({ page, simulator }) => {
  const { email } = ACCOUNTS.setUp;
  const { secondFactor, people, outbox } = simulator.world;
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  await page.getByRole("button", { name: "Set up a verification method" }).click();
  await page.getByRole("button", { name: "Authenticator app" }).click();
  // Leaves the authenticator app before any code is confirmed, so email becomes the first method
  // and the app is taken up again as the second.
  await page.getByRole("button", { name: "Try another way" }).click();
  await page.getByRole("button", { name: "Email" }).click();
  await expect(page.getByLabel("Email")).toHaveValue(email);
  await page.getByRole("button", { name: "Send code" }).click();
  await expect(page.getByText(`sent to your email address at ${email}`)).toBeVisible();
  await enterCode(page, "Email code", outbox.to(email).at(-1)?.code);
  await page.getByRole("button", { name: "Add verification method" }).click();
  await page.getByRole("button", { name: "Authenticator app" }).click();
  // The page shows the key with blanks in it. They are removed before totp computes the code for
  // the simulator's present time.
  const key = (await page.locator("code").innerText()).replaceAll(" ", "");
  await enterCode(page, "6-digits code", totp(key, simulator.clock.now()));
  await page.getByRole("button", { name: "Login to app" }).click();

  // A TOTP code usually lasts 30 seconds, so this sign-in gets another code than the one just used
  // for the set-up.
  simulator.clock.advance(30_000);
  await signIn(page, email, DEMO_PASSWORD);
  await expect(page.getByRole("heading", { name: "Verify your identity" })).toBeVisible();
  await enterCode(page, "Code", secondFactor.codesOf(people.demo.setUp).TOTP);
  await expect(page).toHaveURL("/home");
});

test("a number for codes by SMS is dialled in the country that people pick", async ({ page }) => {
  await page.goto("/");
  await signIn(page, ACCOUNTS.setUp.email, DEMO_PASSWORD);
  await page.getByRole("button", { name: "Set up a verification method" }).click();
  await page.getByRole("button", { name: "SMS" }).click();
  await page.getByRole("button", { name: "Country" }).click();
  await page.getByRole("searchbox").fill("india");
  await page.getByRole("button", { name: "India +91" }).click();
  // Typed as people dial at home. The leading 0 and the blank go and the country's prefix comes in
  // front, which makes +919876543210.
  await page.getByLabel("Phone").fill("098765 43210");
  await page.getByRole("button", { name: "Send code" }).click();
  await expect(page.getByText("+919876543210")).toBeVisible();
});
