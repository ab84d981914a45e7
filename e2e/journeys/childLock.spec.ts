/*
 * Checks a wall display that is locked with a PIN: what stays free, what asks, and how the lock
 * outlives a screen saver, navigation and an ended session. A test prepares the world, calls
 * hangUp to set the PIN, and then acts. Whether question is visible or hidden tells if the lock
 * asks, and answer types a PIN, right or wrong. Where the screen alone proves too little, the
 * result is read from the simulator: commands that a device received, the state of the guard, or
 * stored settings.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { fingerOn } from "../finger";
import { button, comeBack, expect, hangOnWall, signIn, test } from "../journey";

const question = (page: Page) => page.getByRole("textbox", { name: "Enter PIN" });
const answer = async (page: Page, pin: string) => {
  await question(page).fill(pin);
  await question(page).press("Enter");
};

/** A wall display with a PIN, whose owner is no longer there. */
const hangUp = async (page: Page, who: "demo" | "admin") => {
  await hangOnWall(page, who);
  await button(page, "Set PIN").click();
  for (const label of ["PIN (4 to 8 digits)", "The PIN again"]) await page.getByLabel(label).fill("2468");
  await page.getByLabel("The PIN again").press("Enter");
  // This button takes the place of "Set PIN" once a PIN exists; waiting for it keeps a test from
  // leaving the page before the lock is on.
  await expect(button(page, "Change")).toBeVisible();
};

const arm = (page: Page, mode: string) =>
  button(page.getByRole("region", { name: "Harbour house" }), mode).click();
const switchOf = (page: Page, name: string) => page.getByRole("switch", { name, exact: true });

/**
 * One row of the table below: the test opens the path in "at", runs "make", and then looks for the
 * question. A wish without "asksFor" has to check its own result in "make"; one with it stops at
 * the press that brings the question.
 */
interface Wish {
  readonly what: string;
  readonly at: string;
  readonly make: (page: Page) => Promise<void>;
  /** What the question names as the reason. Without it no PIN is asked for, and people see the result. */
  readonly asksFor?: string;
}

/** What people may want of a locked wall, in each way that it can be asked for. */
const wishes: readonly Wish[] = [
  {
    what: "a pump off, with a slow finger",
    at: "/home",
    async make(page) {
      await expect(page.getByRole("region", { name: "Scenes" })).toBeVisible();
      await switchOf(page, "Boiler pump").scrollIntoViewIfNeeded();
      const finger = await fingerOn(page, switchOf(page, "Boiler pump"));
      // Checked while the finger is still down, so the pump must go off without waiting for the
      // release.
      await expect(switchOf(page, "Boiler pump")).not.toBeChecked();
      await finger.lift();
    },
  },
  {
    what: "quiet",
    at: "/home",
    // Needs the widget that the test puts on the home page before it goes through the wishes.
    async make(page) {
      await switchOf(page, "Do Not Disturb").click();
      await expect(page.getByText("Silencing alerts")).toBeVisible();
    },
  },
  {
    what: "a favourite",
    at: "/devices",
    async make(page) {
      await button(page, "More options: Boiler pump").click();
      await button(page.getByRole("dialog"), "Add to favourites").click();
      await expect(page.getByRole("region", { name: "Favourites" })).toContainText("Boiler pump");
    },
  },
  {
    what: "no more of some news",
    at: "/notifications",
    async make(page) {
      const news = page.getByRole("article");
      // count() reads at once without waiting, so the first item must be there before.
      await expect(news.first()).toBeVisible();
      const count = await news.count();
      await button(news.first(), "Remove").click();
      await expect(news).toHaveCount(count - 1);
    },
  },
  {
    what: "an alarm dealt with later, by somebody else",
    at: "/alarms",
    async make(page) {
      await page.getByRole("article", { name: "Door left open" }).getByRole("button").first().click();
      await button(page, "Assign").click();
      await page.getByRole("dialog").getByText("Dana Meyer").click();
      await expect(page.getByText("Responsible: Dana Meyer")).toBeVisible();
      await button(page, "Shelve").click();
      await button(page, "15 min").click();
      await expect(page.getByText("Nobody is told about it")).toBeVisible();
    },
  },
  {
    what: "a home armed, and then in a way that watches no less",
    at: "/homeSecurity",
    async make(page) {
      // The order matters: Night is chosen while Home is armed. A new page load doesn't reset the
      // simulator, so the house is still in Night for the next wish.
      for (const mode of ["Home", "Night"]) {
        await arm(page, mode);
        await expect(page.getByText(`Armed: ${mode}`)).toBeVisible();
      }
    },
  },
  {
    what: "half a minute in which no door counts",
    at: "/homeSecurity",
    // Away asks here because the house is already armed in Night and would pass through an arming
    // time. From a disarmed house the same button is free, as a later test shows.
    make: (page) => arm(page, "Away"),
    asksFor: "Harbour house",
  },
  {
    what: "the same by an automation",
    at: "/automations",
    make: (page) => button(page.getByRole("article", { name: "Lock up after the last one" }), "Run").click(),
    asksFor: "Lock up after the last one",
  },
  {
    what: "the end of an override that keeps a gate shut",
    at: "/manualOverride",
    make: (page) => button(page, "Release").click(),
    asksFor: "Packing line",
  },
  {
    what: "a gate open whose name only the wall itself knows by now",
    at: "/devices",
    // Relies on the stored name: the test lets requests for channel names fail before the wishes
    // begin.
    async make(page) {
      await button(page, "More options: Packing line").click();
      await button(page, "Open controls").click();
      await switchOf(page, "Gate lock").click();
    },
    asksFor: "Gate lock",
  },
];

test("at a locked wall the daily work is free, and what lets somebody in says that it needs the PIN", async ({
  page,
  simulator,
}) => {
  const { channelNames, devices, overrides, people } = simulator.world;
  const { demo } = people.demo;
  const { record } = devices.named("KC8-1001")!;
  const [override] = overrides.of({ ...demo, userId: demo.id });
  // Makes the override hold output 3 shut, the one that gets the name of a lock below, so
  // releasing it has to ask.
  const shut = { method: "setOutput", params: { index: 3, value: 0 } };
  Object.assign(override!.sent, shut, { deviceId: record.id });
  // confirm is false, so the name has to be enough to mark the output as a lock.
  channelNames.set(record.id, [{ key: "do3", name: "Gate lock", confirm: false }]);
  // The pump has to be on, as the first wish turns it off.
  await devices.named("KS1-2001")!.call("setOutput", { index: 1, value: 1 }, 1000);
  await hangUp(page, "demo");
  await page.goto("/home");
  await expect(page.getByRole("region", { name: "Scenes" })).toBeVisible();
  await page.getByRole("listitem", { name: "Cellar" }).hover();
  // A long press begins editing, and the question must come while the button is still down.
  // Releasing earlier would make it a click.
  await page.mouse.down();
  await expect(page.getByRole("dialog")).toContainText('"Edit home" needs the PIN');
  await page.mouse.up();
  await answer(page, "2468");
  await button(page, "Add widgets").click();
  // This switch adds the widget to the home page, where a later wish uses it.
  await switchOf(page, "Do Not Disturb").check();
  // The names have to be in the device's storage before requests for them fail, or the last wish
  // would have nothing to know the gate by.
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  // There is no "times" here: these requests fail for the rest of the test.
  simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 500 });

  for (const { what, at, make, asksFor } of wishes)
    await test.step(what, async () => {
      // Each wish starts from a fresh page load, and the PIN given above doesn't count for it.
      await page.goto(at);
      await make(page);
      if (asksFor) {
        await expect(page.getByRole("dialog")).toContainText(`"${asksFor}" needs the PIN`);
        await page.keyboard.press("Escape");
      }
      // For a free wish this shows that no PIN was asked for, for the others that Escape closed
      // the question.
      await expect(question(page)).toBeHidden();
      await expect(page.getByText("Failed")).toHaveCount(0);
    });
});

test("nothing is deleted or shared from the wall without the PIN", async ({ page, simulator }) => {
  // The record is kept from the start, as the device can't be found by name once it is deleted.
  const { record } = simulator.world.devices.named("KS1-2001")!;
  const choose = async (action: string) => {
    await button(page, "More options: Boiler pump").click();
    await page.getByRole("dialog").getByRole("button", { name: action }).click();
  };
  const confirm = (name: string) => page.getByRole("alertdialog").getByRole("button", { name }).click();
  await hangUp(page, "admin");
  await page.goto("/devices");

  await choose("Share with customer");
  await page.getByRole("dialog").getByText("Hill warehouse").click();
  await confirm("Share with customer");
  await expect(question(page)).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByText("Settings, deleting and leaving need the PIN")).toBeVisible();

  await choose("Delete");
  await confirm("Delete");
  await answer(page, "1111");
  await expect(page.getByText("Wrong PIN")).toBeVisible();
  // A wrong PIN must leave the device in the world; the message alone wouldn't prove that.
  expect(simulator.world.devices.all.has(record.id)).toBe(true);
  await answer(page, "2468");
  await expect.poll(() => simulator.world.devices.all.has(record.id)).toBe(false);
});

test("at a wall people switch and arm, and only its PIN disarms or changes what lasts", async ({
  page,
  simulator,
}) => {
  const { devices, homes, security, people, userSettings } = simulator.world;
  const guard = security.guardOf(homes.named("Harbour house")!);
  const place = page.getByRole("region", { name: "Harbour house" });
  await hangUp(page, "demo");

  await page.goto("/devices");
  const pump = page.getByRole("switch", { name: "Boiler pump" });
  const was = await pump.isChecked();
  await pump.click();
  await expect.poll(() => devices.named("KS1-2001")!.received.at(-1)).toMatchObject({ method: "setOutput" });
  await expect(pump).toBeChecked({ checked: !was });

  await page.goto("/homeSecurity");
  await place.getByRole("button", { name: "Away", exact: true }).click();
  await expect.poll(() => guard.state().status).toBe("arming");
  await place.getByRole("button", { name: "Disarm", exact: true }).click();
  await answer(page, "1111");
  await expect(page.getByText("Wrong PIN")).toBeVisible();
  // A wrong PIN neither disarms nor stops the arming that runs.
  expect(guard.state().status).toBe("arming");
  await answer(page, "2468");
  await expect.poll(() => guard.state().status).toBe("disarmed");

  await page.goto("/environment");
  await button(page, "Comfort limits").click();
  await page.getByRole("group", { name: "CO₂ (ppm)" }).getByLabel("Highest").fill("700");
  await button(page, "Save").click();
  await expect(question(page)).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toContainText("Settings, deleting and leaving need the PIN");
  // The limit must not have reached the stored settings after the question was dismissed.
  expect(userSettings.of(people.demo.demo.id)).not.toHaveProperty("kestrinEnvThresholds");
});

test("a door is unlocked and a home disarmed only with the PIN, by whatever way", async ({
  page,
  simulator,
}) => {
  const { channelNames, devices, homes, scenes, security } = simulator.world;
  const controller = devices.named("KC8-1001")!;
  const commands = () => controller.received.map(({ params }) => JSON.stringify(params));
  const unlocking = { action: "control", kind: "zclcmd", ep: 1, cluster: 257, cmd: 1, data: "" };
  const leave = async () => {
    await expect(question(page)).toBeVisible();
    await page.keyboard.press("Escape");
    await expect(question(page)).toBeHidden();
  };
  // Running this scene would now send the unlock command.
  Object.assign(scenes.named("Cleaning")!, {
    actions: [{ type: "device", deviceId: controller.record.id, method: "zigbee", params: unlocking }],
  });
  // An output like any other, which only the company calls a lock.
  channelNames.set(controller.record.id, [{ key: "do3", name: "Gate lock", confirm: false }]);
  await hangUp(page, "demo");

  await page.goto("/home");
  await button(page, "Cleaning").click();
  await leave();
  await page.getByRole("main").locator("li[aria-label]").first().hover();
  await page.mouse.down();
  await expect(question(page)).toBeVisible();
  await page.mouse.up();
  await leave();
  await expect(button(page, "Done")).toHaveCount(0);
  await page.goto("/automations");
  // Exact, because the button that shows the runs begins with the same letters.
  await page
    .getByRole("article", { name: "Chill room too warm" })
    .getByRole("button", { name: "Run", exact: true })
    .click();
  await leave();
  // Covers both ways: the unlock command and a command for output 3. Neither may have arrived by
  // now.
  expect(commands().filter((params) => /257|"index":3/.test(params))).toEqual([]);
  await page.goto(`/devices/device/${controller.record.id}/zigbee`);
  await page.getByRole("button", { name: /^Store door/ }).click();
  await button(page, "Unlock").click();
  await answer(page, "2468");
  // The counterpart: with the right PIN the unlock command does arrive, so the list above wasn't
  // empty for want of a working path.
  await expect.poll(() => commands().some((params) => params.includes('"cmd":1'))).toBe(true);
  expect(security.guardOf(homes.named("Harbour house")!).state().status).toBe("disarmed");
});

test("a lock that shuts covers what was open behind it, and gives it back as it was", async ({ page }) => {
  // Installed before the display is hung up, so that the page's idle timers run on this clock.
  await page.clock.install();
  await hangUp(page, "demo");
  // Without "Never" the idle display could go back to the home page, and the open dialog would be
  // gone.
  await page.getByRole("combobox", { name: "Return to Home" }).click();
  await page.getByRole("option", { name: "Never" }).click();
  await page.goto("/company");
  await answer(page, "2468");
  await page.getByRole("button", { name: /^People/ }).click();
  await button(page, "Invite").click();
  const address = page.getByRole("dialog").getByLabel("Email").first();
  await address.fill("new@");

  const saver = page.getByRole("dialog", { name: "Tap anywhere to wake" });
  await page.clock.fastForward("03:01");
  await saver.click();
  await expect(question(page)).toBeVisible();
  // A lookup by role skips hidden elements: the dialog is covered here, not closed, as its text is
  // still there after the PIN.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await answer(page, "2468");
  await expect(address).toHaveValue("new@");

  // Going back without the PIN closes the page and its open dialog for good.
  await page.clock.fastForward("03:01");
  await saver.click();
  await expect(question(page)).toBeVisible();
  await page.goBack();
  await expect(question(page)).toBeVisible();
  await answer(page, "2468");
  await expect(page.getByRole("button", { name: /^People/ })).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("whoever signs in after an expired session doesn't free the wall, and its owner's password does", async ({
  page,
  simulator,
}) => {
  await hangUp(page, "demo");
  // Eight days end the session in the simulator, but not the lock.
  simulator.clock.advance(8 * 24 * 3_600_000);
  await page.goto("/api/noauth/qr?secret=s&uri=https://stranger.example/");
  await button(page, "Sign in").click();
  await expect(question(page)).toBeVisible();
  await page.goto("/home");
  // This sign-in is given up with Back and a log-out before it is complete; half a sign-in must
  // not free the wall.
  await signIn(page, ACCOUNTS.secondFactor.email, DEMO_PASSWORD);
  await button(page, "Back").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await signIn(page, ACCOUNTS.viewer.email, DEMO_PASSWORD);
  await page.getByRole("link", { name: "More" }).click();
  await button(page, "Log out").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  // Logging out asks for the PIN of the wall, so the viewer's sign-in didn't lift the lock.
  await answer(page, "2468");
  await signIn(page, ACCOUNTS.shiftLead.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");

  await page.goto("/settings/wallDisplay");
  await button(page, "Forgot PIN?").click();
  const asked = page.waitForRequest("**/api/auth/login");
  await page.getByLabel("Current password", { exact: true }).fill(DEMO_PASSWORD);
  await page.keyboard.press("Enter");
  // The accounts used here share one password, so success alone wouldn't tell whose was checked.
  // The request must name the owner, not the person who is signed in.
  expect((await asked).postDataJSON()).toMatchObject({ username: ACCOUNTS.demo.email });
  await button(page, "Remove").click();
  await expect(button(page, "Set PIN")).toBeVisible();
});

test("whoever passes into the settings is asked once, and the next one again", async ({
  page,
  simulator,
}) => {
  await hangUp(page, "demo");
  // The session ends; the lock stays.
  simulator.clock.advance(8 * 24 * 3_600_000);
  await page.goto("/home");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  // These pages are opened directly, past the menus. The question's field must be the only text
  // field in the main part, so none of the settings can be typed into behind it.
  for (const path of ["/profile/edit", "/developer", "/company/people", "/automations/new"]) {
    await page.goto(path);
    await expect(question(page)).toBeVisible();
    await expect(page.getByRole("main").getByRole("textbox")).toHaveCount(1);
  }
  await page.goto("/more");
  await page.getByRole("button", { name: /^Harbour plant/ }).click();
  await page.getByRole("button", { name: /^Hill warehouse/ }).click();
  await expect(question(page)).toBeVisible();
  // The first Escape closes the question, the second the choice of company below it.
  await page.keyboard.press("Escape");
  await expect(question(page)).toBeHidden();
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: /^Company/ }).click();
  await answer(page, "2468");
  // Still inside the company pages, so the PIN given a moment ago covers this step.
  await page.getByRole("button", { name: /^People/ }).click();
  await expect(page).toHaveURL(/people$/);
  await expect(page.getByRole("heading", { name: "People" })).toBeVisible();
  await expect(question(page)).toHaveCount(0);
  // Two steps back leave the company pages, and with that the PIN given there stops counting.
  await page.goBack();
  await page.goBack();
  await page.getByRole("button", { name: /^Company/ }).click();
  await expect(question(page)).toBeVisible();

  await button(page, "Forgot PIN?").click();
  const password = page.getByLabel("Current password", { exact: true });
  await password.fill("guessed");
  await password.press("Enter");
  await expect(page.getByText("The current password is not right. · Wait 0:30")).toBeVisible();
  // The owner's address stays off the screen, even after a wrong password.
  await expect(page.getByText(ACCOUNTS.demo.email)).toHaveCount(0);
  await button(page, "Reset your password").click();
  await expect(page.getByText("A link to reset your password was sent.")).toBeVisible();
  // 31 s is just over the wait of 30 s that the wrong password brought.
  await comeBack(page, 31_000);
  await password.fill(DEMO_PASSWORD);
  await password.press("Enter");
  await expect(page.getByRole("button", { name: /^People/ })).toBeVisible();
});
