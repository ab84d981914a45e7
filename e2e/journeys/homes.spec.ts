import { ACCOUNTS } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, loseAnswer, moves, openAs, test } from "../journey";

test.use(moves);

const card = (page: Page, name: string) => page.getByRole("article", { name });
const row = (page: Page, name: string) => page.getByRole("listitem", { name });
const dialog = (page: Page) => page.getByRole("dialog");

/** Pulls the page down with a finger. */
const pull = async (page: Page) => {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove", y: number) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints: [{ x: 200, y }] });
  await touch("touchStart", 140);
  for (let y = 180; y <= 500; y += 40) await touch("touchMove", y);
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
};

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test("a guest joins by the mailed code and switches an output, until the owner removes them", async ({
  page,
  browser,
  baseURL,
  simulator,
}) => {
  const { outbox, devices, homes, clock } = simulator.world;
  const { email } = ACCOUNTS.editOnly;
  await openAs(page, "demo", "/homes");
  await expect(card(page, "Harbour house")).toContainText("3 devices, 2 members");

  await button(page, "Invite").click();
  await button(dialog(page), "Invite").click();
  await expect(dialog(page)).toContainText("Email is required.");
  await page.getByLabel("Email").fill(` ${email} `);
  await page.getByRole("radio", { name: "Guest" }).check();
  await page.getByLabel("Ends after (days)").fill("7 days");
  await button(dialog(page), "Invite").click();
  await expect(dialog(page)).toContainText("Enter a whole number");
  await page.getByLabel("Ends after (days)").fill("70");
  await loseAnswer(page, simulator, "/invite");
  await button(dialog(page), "Invite").click();
  await expect(dialog(page).getByRole("alert")).toBeVisible();
  await page.getByLabel("Ends after (days)").fill("7");
  await button(dialog(page), "Invite").click();
  await expect(page.getByRole("dialog", { name: "Invite sent" })).toBeVisible();
  const code = outbox.to(email).at(-1)!.code!;
  await expect(page.getByRole("dialog", { name: "Invite sent" })).toContainText(code);
  const invited = homes.named("Harbour house")!.members.filter((member) => member.email === email);
  expect(invited).toHaveLength(1);
  const { expiresAt } = invited[0]!;
  expect((expiresAt! - clock.now()) / 86_400_000).toBeCloseTo(7);
  await page.keyboard.press("Escape");

  const guest = await browser.newPage({ baseURL: baseURL! });
  await openAs(guest, "editOnly", "/homes");
  await button(guest, "Enter an invite code").click();
  await guest.getByRole("textbox", { name: "Invite code" }).fill("WRONG");
  await button(guest, "Join").click();
  await expect(dialog(guest)).toContainText("That invite code is not right");
  await guest.getByRole("textbox", { name: "Invite code" }).fill(code.toLowerCase());
  // The first try uses the code up, but its answer is lost.
  await loseAnswer(guest, simulator, "/api/homes/accept");
  await button(guest, "Join").click();
  await expect(dialog(guest)).not.toContainText("That invite code is not right");
  await button(guest, "Join").click();
  await expect(guest.getByText('You joined "Harbour house"')).toBeVisible();

  const spare = button(row(guest, "Packing line"), "Out 8");
  const level = () => devices.named("KC8-1001")!.signals.get("do8")!.at(clock.now());
  await spare.click();
  await expect(guest.getByText("Packing line, output 8: On")).toBeVisible();
  await expect(spare).toHaveAttribute("aria-pressed", "true");
  expect(level()).toBe(1);

  await button(page, `Remove: ${email}`).click();
  await expect(page.getByText(email)).toHaveCount(0);
  await spare.click();
  await expect(guest.getByText("You do not have access to this.").first()).toBeVisible();
  expect(level()).toBe(1);
  await guest.close();
});

test("a home is made, changed and deleted, and its form survives a failure", async ({ page, simulator }) => {
  const { homes, devices } = simulator.world;
  await openAs(page, "demo", "/homes");
  await button(page, "New").click();
  await button(page, "🏢").click();
  await page.getByRole("searchbox").fill("packing");
  await page.getByRole("checkbox", { name: "Packing line" }).check();
  await page.getByRole("searchbox").fill("ks1-2001");
  await page.getByRole("checkbox", { name: "Boiler pump" }).check();
  await expectAccessible(page);
  await button(page, "Create home").click();
  await expect(dialog(page)).toContainText("Give it a name.");

  await page.getByLabel("Name").fill(" Office ");
  await page.getByRole("searchbox").press("Enter");
  simulator.trouble.requests({ path: "/brand/api/homes", method: "POST", status: 400, times: 1 });
  await button(page, "Create home").click();
  await expect(dialog(page)).toContainText("Not saved. Try again.");
  await button(page, "Create home").click();
  await expect(card(page, "Office")).toContainText("2 devices, 0 members");
  const deviceIds = ["KC8-1001", "KS1-2001"].map((name) => devices.named(name)!.record.id);
  expect(homes.named("Office")).toMatchObject({ icon: "🏢", deviceIds });

  await button(card(page, "Office"), "Edit").click();
  await button(page, "🏢").click();
  // A device that is no longer shared on the website must not be shared again without people seeing it.
  homes.named("Office")!.deviceIds = deviceIds.slice(1);
  await button(page, "Save").click();
  await expect.poll(() => homes.named("Office")).toMatchObject({ icon: null, deviceIds: deviceIds.slice(1) });

  await button(card(page, "Office"), "Delete").click();
  await button(page.getByRole("alertdialog"), "Delete").click();
  await expect(card(page, "Office")).toHaveCount(0);
});

test("shared homes tell a failed load, read four states at a time, and read them anew at a pull", async ({
  page,
  simulator,
}) => {
  const { homes, devices } = simulator.world;
  homes.named("Hill lodge")!.deviceIds = [...devices.all.keys()].slice(2, 8);
  const held = gate();
  let asked = 0;
  await page.route(/state(\?|%3F)deviceId/, async (route) => {
    asked++;
    await held.opened;
    await route.continue();
  });
  simulator.trouble.requests({ path: "/brand/api/homes/shared/devices", status: 500, times: 1 });
  await openAs(page, "demo", "/homes");
  await button(page.getByRole("region", { name: "Shared with me" }), "Try again").click();
  await expect(card(page, "Hill lodge").getByRole("listitem")).toHaveCount(6);
  await expect.poll(() => asked).toBe(4);
  held.open();
  const spare = button(row(page, "Dock controller"), "Out 8");
  await expect(spare).toHaveAttribute("aria-pressed", "false");

  devices.named("KC8-1002")!.callLocally("setOutput", { index: 8, value: 1 });
  await page.evaluate(() => scrollTo(0, 0));
  await pull(page);
  await expect(spare).toHaveAttribute("aria-pressed", "true");
  // The tap shows while the app finds out whether the company wants people to be asked.
  simulator.trouble.requests({ path: "/brand/api/devices/channels", delay: 800, times: 1 });
  await spare.click();
  await expect(spare.and(page.locator("[aria-busy=true][aria-pressed=true]"))).toBeVisible();
  await expect(spare).toHaveAttribute("aria-pressed", "false");
  await expect
    .poll(() => devices.named("KC8-1002")!.received.at(-1))
    .toMatchObject({ method: "setRelay", params: { index: 7 } });

  await button(page, "Leave").click();
  await expect(page.getByText("When someone invites you")).toBeVisible();
});
