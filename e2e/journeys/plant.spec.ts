/*
 * Follows one pump in a plant drawing from standstill to running. The switch has to pass two
 * questions before a command reaches the device, and the symbol moves only while the pump runs, is
 * in view and motion is wanted. Both the device's received commands and the browser's animations
 * are checked.
 */
import { expect, expectAccessible, moves, openAs, test } from "../journey";

test.use(moves);

test("a pump in the drawing is switched after both questions", async ({ page, simulator }) => {
  const { designs, devices, channelNames } = simulator.world;
  const line = devices.named("KC8-1001")!;
  channelNames.set(line.record.id, [{ key: "do4", name: "Wash pump", confirm: true }]);
  // Gives the output a known start. The device records this command too, which is why commands
  // leaves out the first one.
  await line.call("setOutput", { index: 4, value: 0 }, 1000);
  const commands = () => line.received.filter(({ method }) => method === "setOutput").slice(1);
  await openAs(page, "demo", `/appView/${designs.washPlant.id}`);
  const pump = page.getByRole("switch", { name: "Wash pump" });
  const answer = (question: string, name: string) =>
    page.locator("dialog").filter({ hasText: question }).getByRole("button", { name }).click();
  const moving = () =>
    pump.evaluate((symbol) =>
      symbol
        .getAnimations({ subtree: true })
        .some((one) => one instanceof CSSAnimation && one.playState === "running"),
    );
  await pump.scrollIntoViewIfNeeded();
  await expect(pump).toContainText("STOP");
  await expectAccessible(page);

  await pump.click();
  await answer("Is the washer's hood closed?", "Yes");
  await answer("Turn on Wash pump?", "Cancel");
  // Yes to the first question is not enough: a cancel at the second leaves the pump still.
  await expect(page.locator("dialog[open]")).toHaveCount(0);
  expect(await moving()).toBe(false);

  await pump.click();
  await answer("Is the washer's hood closed?", "Yes");
  await answer("Turn on Wash pump?", "Yes");
  await expect(pump).toContainText("RUN");
  // Exactly one command, although the questions were gone through twice.
  await expect.poll(commands).toMatchObject([{ params: { index: 4, value: true } }]);
  await expect.poll(moving).toBe(true);

  await page.setViewportSize({ width: 390, height: 300 });
  // In a window 300 pixels high, scrolling to the top puts the pump out of view, and its animation
  // has to rest.
  await page.evaluate(() => scrollTo(0, 0));
  await expect.poll(moving).toBe(false);
  await pump.scrollIntoViewIfNeeded();
  await expect.poll(moving).toBe(true);
  await page.emulateMedia({ reducedMotion: "reduce" });
  await expect.poll(moving).toBe(false);
});
