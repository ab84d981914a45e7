/*
 * Tests where a user's messages are sent and how the inbox counts the unread ones. Settings are
 * changed in the browser, and their effect is checked on the page and, for mail, SMS and Telegram,
 * in the simulator's outbox and chats too. Two kinds of interference make the awkward moments
 * repeatable: gate holds a reply back until the test opens it, and simulator.trouble makes
 * requests fail. Both have to be in place before the click or page load they are meant for.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, gate, moves, openAs, signIn, test } from "../journey";
import { runOnPhone } from "../phone";

test.use(moves);

/**
 * The same channel name occurs under several categories, so the button is looked for within the
 * group of its category.
 */
const chip = (page: Page, category: string, channel: string) =>
  page.getByRole("group", { name: category }).getByRole("button", { name: channel, exact: true });

test("a muted channel is saved, and the test tells why it was not sent", async ({ page, simulator }) => {
  const { outbox, people } = simulator.world;
  await openAs(page, "demo", "/notifications");
  await page.getByRole("button", { name: "Delivery settings" }).click();
  await expect(chip(page, "Billing", "SMS")).toBeVisible();
  await expect(chip(page, "Billing", "Email")).toHaveCount(0);
  await expect(chip(page, "Billing", "WhatsApp")).toBeDisabled();
  await chip(page, "Announcement", "Email").click();
  await expect(page.getByText("Save first")).toBeVisible();

  // Going back with a change pending has to ask first. Cancel keeps the page and the change, which
  // the save below needs.
  await page.goBack();
  await expect(page.getByRole("alertdialog")).toContainText("Leave without saving?");
  await page.getByRole("button", { name: "Cancel" }).click();

  // What is changed during a save is not saved by it.
  const reply = gate();
  // Holds back requests whose body mentions whatsappOptIn, which the save sends, and lets the
  // others through. fallback() hands the request on to routes registered earlier, where continue()
  // would send it straight to the network.
  await page.route("**/*", async (route) => {
    if (route.request().postData()?.includes("whatsappOptIn")) await reply.opened;
    await route.fallback();
  });
  const save = page.getByRole("button", { name: "Save", exact: true });
  await save.click();
  await page.getByLabel("Phone for SMS").fill("+91 98765 43210");
  reply.open();
  await expect(page.getByText("Saved. It applies")).toBeVisible();
  // The first save has succeeded, yet the phone number was typed while it was under way. The form
  // must still count as unsaved, and the second save carries the number.
  await expect(page.getByText("Save first")).toBeVisible();
  await save.click();
  await expect(save).toHaveCount(0);

  await page.getByRole("button", { name: "Send me a test" }).click();
  await expect(page.getByText("Email: you turned it off")).toBeVisible();
  await expect(page.getByText("SMS: on its way")).toBeVisible();
  expect(outbox.to("+91 98765 43210")).toHaveLength(1);
  // Other mail may have gone to this address, so the subjects are searched instead of expecting an
  // empty outbox.
  expect(outbox.to(people.demo.demo.email).map(({ subject }) => subject)).not.toContain("Test notification");
});

test("a Telegram chat is noticed on the return to the app, and unsaved changes stay", async ({
  page,
  simulator,
}) => {
  const { telegram, people } = simulator.world;
  await openAs(page, "demo", "/notificationDelivery");
  // Left unsaved on purpose: the refresh on the return to the app must not reset it.
  await chip(page, "Report", "SMS").click();
  await page.getByRole("button", { name: "Connect", exact: true }).click();
  await expect.poll(() => telegram.chatOf(people.demo.demo)?.mayControl).toBe(true);
  // The page was never really hidden, so the event is sent by hand. The poll above comes first,
  // because the app would find no chat if it looked too early.
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.getByText("Connected", { exact: true })).toBeVisible();
  await expect(chip(page, "Report", "SMS")).toHaveAttribute("aria-pressed", "false");

  await page.getByRole("button", { name: "Disconnect" }).click();
  await expect(page.getByText("Not connected")).toBeVisible();
  expect(telegram.chatOf(people.demo.demo)).toBeUndefined();
});

test("a phone that is registered late counts at once where a test can be sent", async ({
  page,
  simulator,
}) => {
  await runOnPhone(page, simulator);
  // Set before the page is opened, so the first registration after signing in already fails.
  simulator.trouble.requests({ path: "/brand/api/push/phones", status: 503 });
  await page.goto("/notificationDelivery");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page.getByText("App: not registered")).toBeVisible();
  simulator.trouble.clear();
  // On a slow machine the app has already tried again by itself.
  const retry = page.getByRole("button", { name: "Try again" });
  // If the button has gone, the click gives up after 5 seconds and the error is swallowed. The
  // expectation below decides either way.
  await retry.click({ timeout: 5000 }).catch(() => undefined);
  await expect(page.getByText("App: 1 phone")).toBeVisible();
});

test("the inbox counts beyond its first page, and a removal that fails is taken back", async ({
  page,
  simulator,
}) => {
  const { notifications, people, clock } = simulator.world;
  await openAs(page, "viewer", "/more");
  // The rising times give the messages a definite order, with News 55 as the newest. 55 is more
  // than the 50 that the inbox lists.
  for (let number = 1; number <= 55; number++)
    notifications.send(
      [people.demo.viewer],
      { type: "GENERAL", subject: `News ${number}`, text: "" },
      clock.now() + number,
    );
  // Keeps the unread count back until the list is there. A header that merely counted the listed
  // messages would stop at 50 and fail the check for 55.
  const count = gate();
  await page.route(/unread\/count/, (route) => count.opened.then(() => route.fallback()));
  await page.getByRole("link", { name: /Notifications/ }).click();
  const header = page.getByText(/^\d+ unread$/);
  await expect(page.getByRole("article")).toHaveCount(50);
  await expect(page.getByText("Only the newest 50 are shown.")).toBeVisible();
  count.open();
  const countUnread = async () => Number.parseInt(await header.innerText());
  await expect.poll(countUnread).toBeGreaterThanOrEqual(55);
  // The viewer may have had unread messages before, so the later checks start from this number
  // instead of from 55.
  const unread = await countUnread();
  await page.getByText("News 54").click();
  await expect(header).toHaveText(`${unread - 1} unread`);

  const newest = page.getByRole("article", { name: "News 55" });
  // Fails once, so the first removal is undone and the second goes through.
  simulator.trouble.requests({ path: "/api/notification/", method: "DELETE", status: 500, times: 1 });
  await newest.getByRole("button", { name: "Remove" }).click();
  await expect(page.getByText("The notification was not deleted.")).toBeVisible();
  await expect(page.getByRole("article").first()).toContainText("News 55");
  await newest.getByRole("button", { name: "Remove" }).click();
  // With 57 unread, opening News 54 leaves 56, and removing the unread News 55 leaves 55, which is
  // unread - 2. The failed removal must not be counted.
  await expect(page.getByRole("link", { name: /Notifications/ })).toContainText(String(unread - 2));

  await page.getByRole("button", { name: "Mark all as read" }).click();
  await expect(page.getByText("All caught up")).toBeVisible();
  await page.getByRole("button", { name: "Unread", exact: true }).click();
  await expect(page.getByText("Nothing here")).toBeVisible();
});

test("a message that can't be marked as read stays unread, also at the bell", async ({ page, simulator }) => {
  await openAs(page, "demo", "/notifications");
  const unread = Number.parseInt(await page.getByText(/^\d+ unread$/).innerText());
  const bell = page.getByRole("link", { name: /Notifications/ });
  await expect(bell).toContainText(String(unread));
  simulator.trouble.cloudDown(true);
  await page.getByRole("article").first().getByTitle("Unread").click();
  // Awaited before the bell is compared, since its old number would also match while the click is
  // still being handled.
  await expect(page.getByText("Last known")).toBeVisible();
  await expect(bell).toContainText(String(unread));
});
