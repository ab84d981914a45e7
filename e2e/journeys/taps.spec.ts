/*
 * Checks with real touches that a finger changes no more than it means to: a second tap in the
 * same place adds nothing, and scrolling across a slider leaves it alone. The requests that the
 * page sends are the measure, collected by `changes`.
 */
import type { Page } from "@playwright/test";
import { fingerOn, tapTwice } from "../finger";
import { expect, moves, openAs, test } from "../journey";

/** With animations, a sheet arrives under the finger late, and leaves late. */
test.use(moves);

/** Records each change that is sent from now on. */
const changes = (page: Page) => {
  // The caller gets the same array that the listener goes on filling. It may be emptied, but a new
  // array in its place would stay empty.
  const sent: string[] = [];
  page.on("request", (request) => {
    const { pathname } = new URL(request.url());
    // Reads don't count, nor do requests whose path ends in "/find", although their method isn't
    // GET.
    if (!["GET", "OPTIONS"].includes(request.method()) && !pathname.endsWith("/find"))
      sent.push(`${request.method()} ${pathname}`);
  });
  return sent;
};

/** What is tapped, and the one change that it sends, if any. None of them asks for confirmation. */
const places: readonly [path: string, name: string | RegExp, change?: RegExp][] = [
  ["/fleet", /^Truck 1 Chilled/],
  ["/alarms", /^Door left open, /],
  ["/alarms", "Acknowledge", /alarms.*ack$/],
  ["/alarms", "Clear", /alarms.*clear$/],
  ["/workOrders", "Start", /orders.*status$/],
  ["/notifications", "Remove", /^DELETE .*notification/],
  ["/smart", "Delete", /^DELETE .*scenes/],
];

for (const [line, delay, paces] of [
  ["fast", 0, [150, 300, 600]],
  // The list closes up just before the second tap.
  ["slow", 500, [650, 900, 1200]],
] as const)
  test(`on a ${line} line a second tap in the same place does nothing more than the first`, async ({
    page,
    simulator,
  }) => {
    await openAs(page, "demo");
    const sent = changes(page);
    for (const [index, [path, name, change]] of places.entries()) {
      await page.goto(path);
      const button = page.getByRole("main").getByRole("button", { name, exact: true }).first();
      await expect(button).toBeVisible();
      sent.length = 0;
      simulator.trouble.requests({ delay });
      // The paces take turns over the places: on the fast line the first three get 150, 300 and
      // 600, and the fourth 150 again.
      await tapTwice(page, button, paces[index % 3]!);
      // Leaves time for a second change to show up: 300 ms on the fast line, 800 on the slow one.
      await page.waitForTimeout(300 + delay);
      simulator.trouble.clear();
      expect.soft(sent, `${path}: ${name}`).toEqual(change ? [expect.stringMatching(change)] : []);
    }
  });

test("a finger that scrolls over sliders sets none", async ({ page, simulator }) => {
  const { id } = simulator.world.devices.named("KC8-1001")!.record;
  await openAs(page, "demo", `/devices/device/${id}/control`);
  const slider = page.getByRole("slider").first();
  await slider.scrollIntoViewIfNeeded();
  const before = await slider.inputValue();
  const sent = changes(page);
  const top = () => slider.evaluate((element) => element.getBoundingClientRect().top);
  const from = await top();
  const finger = await fingerOn(page, slider);
  await finger.move(20, 120);
  await finger.lift();
  // The list has really moved. Without this, an unchanged slider might only mean that the finger
  // did nothing.
  await expect.poll(top).not.toBe(from);
  await expect(slider).toHaveValue(before);
  expect(sent).toEqual([]);
});
