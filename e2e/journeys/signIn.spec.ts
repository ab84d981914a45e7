/*
 * Journeys through the ways of signing in: password, reset link, another provider and QR code,
 * with the refusals and changes of mind on the way. The tests bring about each situation by
 * changing people, clock or network trouble on the simulator, then read the page's alert or go on
 * to expectSignedIn. Where the order of replies matters, a request is held by a gate and let go
 * after the user has moved on.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { choosePassword, expect, expectAccessible, gate, signIn, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

const { email } = ACCOUNTS.demo;
const newPassword = "Harbour-lights-9";

/**
 * The name on the More page tells who is signed in, not merely that someone is. The default is the
 * demo account's name, so a sign-in as another person fails here.
 */
const expectSignedIn = async (page: Page, name = "Dana Meyer") => {
  await page.getByRole("link", { name: "More" }).click();
  await expect(page.getByRole("button", { name })).toBeVisible();
};

test("each refusal says why, and people can go on from there", async ({ page, simulator }) => {
  const { demo } = simulator.world.people;
  const logIn = page.getByRole("button", { name: "Log in" });
  const reason = page.getByRole("alert");
  await page.goto("/");
  await expect(logIn).toBeVisible();
  await expectAccessible(page);

  await signIn(page, email, "a guess");
  await expect(reason).toHaveText("That email and password don't match. Check them and try again.");

  simulator.trouble.requests({ drop: true });
  // The form keeps what was typed, so pressing the button sends the same wrong password again. The
  // reason changes because the simulator's state has changed.
  await logIn.click();
  await expect(reason).toHaveText("The server could not be reached. Check your connection.");
  simulator.trouble.clear();

  demo.demo.locked = true;
  await logIn.click();
  await expect(reason).toHaveText(
    "This account is locked after too many tries. Ask your administrator to unlock it.",
  );
  demo.demo.locked = false;

  // The number of tries before the limit isn't fixed here: the block repeats the click until the
  // message appears. The short timeout of 500 ms ends a round that shows another reason quickly,
  // so that the next click follows soon.
  await expect(async () => {
    await logIn.click();
    await expect(reason).toHaveText("Too many attempts. Wait a minute, then try again.", { timeout: 500 });
  }).toPass();
  // Moves the simulator's clock on by one minute, which ends the limit without a real wait.
  simulator.clock.advance(60_000);
  // The account is switched off before the right password is given, so the refusal can't come from
  // a mismatch. Once it is on again, the same form signs in.
  demo.demo.enabled = false;
  await signIn(page, email, DEMO_PASSWORD);
  await expect(reason).toHaveText("This account is not active. Ask your administrator.");
  demo.demo.enabled = true;
  await logIn.click();
  await expectSignedIn(page);
});

test("people who forgot their password set a new one with the link from their mail", async ({
  page,
  simulator,
}) => {
  await page.goto("/");
  await signIn(page, email, "a guess");
  await page.getByRole("button", { name: "Forgot password?" }).click();
  await expect(page.getByLabel("Email")).toHaveValue(email);
  await page.getByRole("button", { name: "Send link" }).click();
  await expect(page.getByRole("heading", { name: "Check your email" })).toBeVisible();

  // Takes the newest mail to this address, in case the outbox holds more than one.
  await choosePassword(page, simulator.world.outbox.to(email).at(-1)?.link, newPassword);
  await page.getByRole("button", { name: "Back to sign in" }).click();
  await signIn(page, email, newPassword);
  await expectSignedIn(page);
});

test("another provider signs people in, unless they change their mind", async ({ page }) => {
  const atGoogle = async (answer: string) => {
    // The wait for the popup has to start before the click, or a window that opens quickly would
    // be missed.
    const [popup] = await Promise.all([
      page.waitForEvent("popup"),
      page.getByRole("button", { name: "Google" }).click(),
    ]);
    await popup.getByRole("button", { name: answer }).click();
  };
  await page.goto("/");
  await atGoogle("Cancel");
  await expect(page.getByRole("button", { name: "Log in" })).toBeEnabled();
  await expect(page.getByRole("alert")).toBeHidden();
  await atGoogle("Continue");
  await expectSignedIn(page);
});

test("a sign-in that people gave up doesn't happen after all", async ({ page, simulator }) => {
  const { signIn: codes, people } = simulator.world;
  // Holds the first request that matches the path; with times: 1 later ones pass freely. The
  // returned function lets it go and waits for the reply, listening before the gate opens so that
  // a fast reply isn't missed. If the page has given the request up, no reply may come, so the
  // wait ends after a second without failing the test.
  const hold = async (path: string) => {
    const { open, opened } = gate();
    await page.route(path, (route) => opened.then(() => route.continue()), { times: 1 });
    return async () => {
      const answered = page.waitForResponse(path, { timeout: 1000 }).catch(() => undefined);
      open();
      await answered;
    };
  };
  await page.goto("/login");
  const letIn = await hold("**/api/auth/login");
  await signIn(page, ACCOUNTS.viewer.email, DEMO_PASSWORD);
  await page.getByRole("button", { name: "Forgot password?" }).click();
  const back = page.getByRole("button", { name: "Back", exact: true });
  await expect(back).toBeVisible();
  // The viewer's sign-in is answered after the user has left the form. An enabled Log in button
  // afterwards shows that the late answer let nobody in.
  await letIn();
  await back.click();
  await expect(page.getByRole("button", { name: "Log in" })).toBeEnabled();

  await holdBeforeCamera(
    page,
    `http://localhost:4600/api/noauth/qr?secret=${codes.qrSecret(people.demo.viewer)}`,
  );
  await page.getByRole("button", { name: "Scan QR code" }).click();
  // The gate is set before the press that sends the code. The code belongs to the viewer, while
  // the password sign-in that follows is the demo account's, so the name checked at the end shows
  // which of the two won.
  const takeCode = await hold("**/api/noauth/qr/*");
  await page.getByRole("button", { name: "Sign in" }).click();
  await expect(page.getByRole("button", { name: "Sign in" })).toBeHidden();
  await page.goBack();
  await signIn(page, email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  await takeCode();
  await expectSignedIn(page);
});

test("a code on another screen signs people in, once", async ({ page, simulator }) => {
  const { signIn, people } = simulator.world;
  const link = `http://localhost:4600/api/noauth/qr?secret=${signIn.qrSecret(people.demo.demo)}`;
  await page.goto("/");
  await holdBeforeCamera(page, link);
  await page.getByRole("button", { name: "Scan QR code" }).click();
  await expect(page.getByRole("heading", { name: "Sign in at localhost:4600?" })).toBeVisible();
  await page.getByRole("button", { name: "Sign in" }).click();
  await expectSignedIn(page);

  // The same code is used again, this time as an address. Path and query alone are passed on, so
  // the page opens at the test's own base address and not at the host in the code.
  const { pathname, search } = new URL(link);
  await page.goto(pathname + search);
  await page.getByRole("button", { name: "Sign in" }).click();
  await expect(page.getByText("The code has been used or has expired")).toBeVisible();
});
