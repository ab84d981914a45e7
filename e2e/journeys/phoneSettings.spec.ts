/*
 * Checks the PIN lock of wall display mode, the quiet hours, and the update check and licences on
 * the about page. The PIN test is one continuous story: the PIN is set once, guards every step
 * after that, and is removed near the end, so its steps can't be reordered. The other two tests
 * stand alone.
 */
import { ACCOUNTS } from "@kestrin/simulator";
import { pick } from "../deviceConfig/steps";
import { expect, openAs, test } from "../journey";

test("with wall mode and a PIN, settings, deletion and sign-out ask for it, also after a restart", async ({
  page,
  simulator,
}) => {
  // Without exact, a name also matches as part of a longer one, so "Change" could hit several
  // buttons.
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  const question = page.getByRole("textbox", { name: "Enter PIN" });
  const answer = async (pin: string) => {
    await question.fill(pin);
    await question.press("Enter");
  };
  const wallMode = page.getByRole("switch", { name: "Wall display mode" });
  const camera = page.getByRole("textbox", { name: "Picture address" });

  await openAs(page, "demo", "/settings/wallDisplay");
  await wallMode.click();
  await camera.fill("ftp://gate.example/still.jpg");
  await button("Save").click();
  await expect(page.getByText("The address starts https://")).toBeVisible();
  // The spaces around the address are deliberate; the value read back near the end of the test has
  // none.
  await camera.fill(" https://gate.example/still.jpg ");
  await button("Save").click();
  await expect(page.getByText("Camera saved.")).toBeVisible();
  await button("Set PIN").click();
  await page.getByLabel("PIN (4 to 8 digits)").fill("2468");
  await page.getByLabel("The PIN again").fill("2486");
  await page.getByLabel("The PIN again").press("Enter");
  await expect(page.getByText("The two PINs are not the same")).toBeVisible();
  await page.getByLabel("The PIN again").fill("2468");
  await page.getByLabel("The PIN again").press("Enter");
  await expect(button("Change")).toBeVisible();

  for (const path of [
    "/settings/appLock",
    "/settings/doNotDisturb",
    "/notificationDelivery",
    "/twoStep",
    "/login/mfaConfigure",
    "/privacy",
  ]) {
    // Each goto loads the app afresh, so the PIN has to outlive a restart. The question is awaited
    // first, because a page that is still empty would have no switches either.
    await page.goto(path);
    await expect(question).toBeVisible();
    await expect(page.getByRole("switch")).toHaveCount(0);
  }
  // The profile itself opens without the PIN; logging out and deleting are what it guards.
  await page.goto("/profile?fullscreen=true");
  await page.getByRole("button", { name: /Log out/ }).click();
  await expect(question).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.locator("dialog")).toHaveCount(0);
  await page.getByRole("button", { name: /Delete/ }).click();
  await page.getByRole("dialog").getByRole("textbox").fill("DELETE");
  await page.keyboard.press("Enter");
  await expect(question).toBeVisible();
  await page.keyboard.press("Escape");
  // The typed word alone must not delete anything while the PIN question is unanswered.
  expect(simulator.world.people.byEmail(ACCOUNTS.demo.email)).toBeDefined();
  await page.goto("/login/mfaForceSuccess?force=true");
  await expect(button("Done")).toBeVisible();
  const { signIn, people } = simulator.world;
  // Signing in as somebody else by a QR link would end the present session, so it asks for the PIN
  // as well.
  await page.goto(`/api/noauth/qr?secret=${signIn.qrSecret(people.demo.viewer)}`);
  await button("Sign in").click();
  await expect(question).toBeVisible();
  await page.keyboard.press("Escape");

  await page.goto("/settings/wallDisplay");
  // A wrong PIN leaves the question open, so the right one can be typed into the same field.
  await answer("1111");
  await expect(page.getByText("Wrong PIN")).toBeVisible();
  await answer("2468");
  await expect(camera).toHaveValue("https://gate.example/still.jpg");
  await button("Remove").click();
  await expect(button("Set PIN")).toBeVisible();
  // Removing the PIN does not end wall mode, and the page now opens without the question.
  await page.reload();
  await expect(wallMode).toBeChecked();
});

test("do not disturb follows its hours", async ({ page }) => {
  await openAs(page, "demo", "/settings/doNotDisturb");
  await page.getByRole("switch", { name: "Do not disturb" }).click();
  await expect(page.getByText("Silenced")).toBeVisible();
  await page.getByRole("switch", { name: "On schedule" }).click();
  // Two hours in the future.
  const hour = await page.evaluate(() => new Date().getHours());
  // The hour comes from the page, since its time zone is the one that counts. At 9 the window is
  // 12:00 to 14:00; from 10 on it is 02:00 to 04:00, which at 23 is still three hours away. So the
  // present moment lies outside the window even if the test runs past a full hour.
  const [start, end] = hour < 10 ? (["12:00", "14:00"] as const) : (["02:00", "04:00"] as const);
  await pick(page.getByRole("combobox", { name: "From" }), start);
  await pick(page.getByRole("combobox", { name: "Until" }), end);
  // After the reload the schedule is still there, but outside its hours nothing is silenced.
  await page.reload();
  await expect(page.getByRole("combobox", { name: "Until" })).toHaveText(end);
  await expect(page.getByText("Notifications ring as usual")).toBeVisible();
});

test("About checks for updates and shows the licences of what the app is built from", async ({ page }) => {
  await openAs(page, "demo", "/about");
  await expect(page.getByText("Phone", { exact: true })).toBeVisible();
  await page.getByRole("button", { name: "Check for updates" }).click();
  await expect(page.getByText("You have the latest version")).toBeVisible();
  await page.getByRole("button", { name: "Licences" }).click();
  const licence = page.getByRole("group").filter({ hasText: /^zustand/ });
  // The entry has to be opened to show its text. The awaited words begin the MIT licence's grant,
  // so the full text is there and not just a name.
  await licence.getByText("zustand").first().click();
  await expect(licence.getByText("Permission is hereby granted")).toBeVisible();
});
