/*
 * Takes one new user from registration to a dashboard edited on the phone, in a single test whose
 * steps build on each other. The steps can't be reordered or run alone: the account made in the
 * first stays signed in to the end, and the name typed in the refused claim is the one the
 * controller bears after the Wi-Fi set-up. The browser is driven by labels and roles, while the
 * link from the mail and the state of the output are read from the simulator's world.
 */
import { HOME_NETWORK, NEW_DEVICE, NEW_DEVICE_CODES } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { choosePassword, expect, press, signIn, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

/**
 * Submits with Enter, so no button has to be found. The label must match exactly, because
 * getByLabel otherwise accepts any label that contains the text, and "PIN" is short enough to
 * occur in others.
 */
const enter = async (page: Page, label: string, secret: string) => {
  await page.getByLabel(label, { exact: true }).fill(secret);
  await page.keyboard.press("Enter");
};

test("somebody with one new controller gets from signing up to a dashboard of it", async ({
  page,
  simulator,
}) => {
  // Triples the timeout, since seven steps share the time of one test.
  test.slow();
  const { clock, devices, outbox } = simulator.world;
  const email = "nora@home.example";
  const password = "Harbour-lights-9";

  await test.step("signs up, and in with the password from the mail", async () => {
    await page.goto("/");
    await holdBeforeCamera(page, NEW_DEVICE_CODES.label);
    await press(page, "Scan QR code");
    await expect(page.getByText("Sign in first, then scan it under Devices.")).toBeVisible();
    await press(page, "Create an account");
    // Pressed while the form is still empty: nothing may be sent, and the focus has to land on the
    // first name.
    await press(page, "Create account");
    await expect(page.getByLabel("First name")).toBeFocused();
    await page.getByLabel("First name").fill("Nora");
    await page.getByLabel("Last name").fill("Berg");
    await page.getByLabel("Email").fill(email);
    await page.getByLabel("Mobile number").fill("+49 155 50999");
    await page.getByRole("checkbox").check();
    await press(page, "Create account");
    await expect(page.getByText(`We sent a link to ${email}.`)).toBeVisible();
    // The outbox is read once, without waiting, so the confirmation above has to be visible first.
    // at(-1) takes the last mail to this address.
    await choosePassword(page, outbox.to(email).at(-1)?.link, password);
    await press(page, "Back to sign in");
    await signIn(page, email, password);
    await press(page, "Agree and continue");
    await expect(page.getByText("No dashboards yet")).toBeVisible();
  });

  await test.step("joins a friend's home, which every page leads to that would else be empty", async () => {
    await press(page, "Enter an invite code");
    await page.getByLabel("Invite code").fill("K7M2QX9D");
    await press(page, "Join");
    await expect(page.getByRole("article", { name: "Harbour house" })).toBeVisible();
    await page.goBack();
    // A locator is looked up anew at each use, so this one finds the button on the dashboards page
    // here and on the devices page below.
    const shared = page.getByRole("main").getByRole("button", { name: "Harbour house" });
    await expect(shared).toBeVisible();
    await page.getByRole("link", { name: "Devices" }).click();
    await expect(page.getByText("No devices yet")).toBeVisible();
    await shared.click();
    await expect(page).toHaveURL("/homes");
    await page.goBack();
  });

  await test.step("has no company, which is no failure", async () => {
    await page.getByRole("link", { name: "More" }).click();
    await press(page, "Company");
    await expect(page.getByText("Your account is not part of a company yet.")).toBeVisible();
    // Comes after the text about the company, because a count of 0 would also pass while the page
    // is still loading.
    await expect(page.locator("[data-load-failed], [data-refused]")).toHaveCount(0);
    await page.goBack();
  });

  await test.step("scans the label too early, and is led to the set-up", async () => {
    await page.getByRole("link", { name: "Devices" }).click();
    await page.getByRole("main").getByRole("button", { name: "Add device" }).click();
    await holdBeforeCamera(page, NEW_DEVICE_CODES.label);
    await press(page, "Scan QR code");
    // Given in an attempt that is refused, but not lost: the set-up that is opened from the
    // refusal ends with the controller under this name.
    await page.getByLabel("Name (optional)").fill("Garden pump");
    await press(page, "Add device");
    await expect(page.getByText("Check the label and try again.")).toBeVisible();
    await press(page, "Not on the Wi-Fi yet? Set it up first");
  });

  await test.step("brings it onto the Wi-Fi by Bluetooth, and has it under the name given before", async () => {
    await page.getByRole("button", { name: NEW_DEVICE.name }).click();
    await enter(page, "PIN", NEW_DEVICE.pop);
    await page.getByRole("button", { name: HOME_NETWORK.ssid }).click();
    await enter(page, "Wi-Fi password", HOME_NETWORK.password);
    const isOnWifi = `${NEW_DEVICE.name} is on "${HOME_NETWORK.ssid}" now.`;
    // Both sentences are matched as one string, so they have to stand in the same element.
    await expect(page.getByText(`${isOnWifi} “Garden pump” is in your company now.`)).toBeVisible();
    await press(page, "Return to dashboard");
  });
  const { record } = devices.named(NEW_DEVICE.deviceName)!;
  // Reads the output afresh at the simulated clock's time. A missing device or signal gives
  // undefined, which is not 1, and so counts as off.
  const isOn = () => devices.all.get(record.id)?.signals.get("do1")?.at(clock.now()) === 1;

  await test.step("switches it, and puts it in a room", async () => {
    await page.getByRole("link", { name: "Devices" }).click();
    const before = isOn();
    await page.getByRole("switch", { name: "Garden pump" }).click();
    // The click returns before the command has reached the device, hence the poll. If the output
    // was off, before is false and the poll waits for true.
    await expect.poll(isOn).toBe(!before);
    await press(page, "+ Room");
    await page.getByLabel("Room name").fill("Garden");
    await page.getByRole("button", { name: /^Devices/ }).click();
    await page.getByRole("dialog").last().getByText("Garden pump", { exact: true }).click();
    await page.getByRole("dialog").last().getByRole("button", { name: "Done" }).click();
    await press(page, "Save");
    await expect(page.getByRole("region", { name: "Garden" })).toContainText("1 device");
  });

  await test.step("makes a dashboard of it, and edits that on the phone", async () => {
    await press(page, "Garden pump");
    await page.getByRole("button", { name: "Make a dashboard from it" }).click();
    await expect(page.frameLocator("main iframe").getByText("It has begun a small design")).toBeVisible();
    await page.goto("/home");
    await press(page, "Garden pump");
    await expect(page.getByRole("switch", { name: "Output 1" })).toBeVisible();
    await press(page, "Options");
    await page.getByRole("button", { name: "Edit on this phone" }).click();
    // tap() sends touch events and throws in a browser context without hasTouch.
    await page.getByRole("button", { name: "Clock", exact: true }).tap();
    await page.getByRole("button", { name: "Remove", exact: true }).tap();
    await press(page, "Save");
    // Checked ahead of the clock, since toBeHidden also passes for an element that isn't in the
    // page at all.
    await expect(page.getByRole("switch", { name: "Output 1" })).toBeVisible();
    await expect(page.getByText("Clock")).toBeHidden();
  });
});
