// As somebody does it who has practice, without a pause between two taps.
import { button, expect, openAs, test } from "../journey";

// A busy machine is slower than people, and then misses a moment. Such a try is listed as flaky.
test.describe.configure({ retries: 3 });

test("ten alarms are acknowledged one a second on a phone's line, in the same place", async ({
  page,
  simulator: { world, trouble },
}) => {
  const { record } = world.devices.named("KT1-4001")!;
  // Gives the types "Door 0" to "Door 9", and the prefix lets the count below leave other alarms
  // out.
  for (let number = 0; number < 10; number++)
    world.alarms.raise("DEVICE", record, { type: `Door ${number}`, severity: "CRITICAL" });
  await openAs(page, "demo", "/alarms");
  await button(page.getByRole("group", { name: "Status" }), /^Need/).tap();
  const first = page.getByRole("article").first().getByRole("button", { name: "Acknowledge" });
  await expect(first).toBeVisible();
  // The place is measured once and then tapped blindly, so the next alarm has to be under the
  // finger by the next tap.
  const { x, y, width, height } = (await first.boundingBox())!;
  const acknowledged = () =>
    [...world.alarms.all.values()].filter(({ type, ackTs }) => type.startsWith("Door ") && ackTs).length;
  // Set after the list has loaded, so it slows the acknowledging: 250 ms a request against a tap
  // about each second.
  trouble.requests({ delay: 250 });
  for (let done = 0; done < 10; done++) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await page.waitForTimeout(1000);
  }
  expect(acknowledged()).toBe(10);
});

test("a room is switched off and on again, and one of its devices right after", async ({
  page,
  simulator: { world, clock },
}) => {
  const pump = world.devices.named("KS1-2001")!;
  // Asks the simulated device and not the page: 1 is on, 0 is off.
  const runs = () => pump.signals.get("do1")!.at(clock.now());
  await openAs(page, "demo", "/devices");
  await button(page, "Boiler room").tap();
  // No pause and no check between the taps, so orders may overlap, and the last one has to win.
  for (const name of ["All on", "All off", "All on"]) await button(page, name).tap();
  await expect.poll(runs).toBe(1);
  await expect(page.getByText("2 devices · 1 on")).toBeVisible();
  await page.getByRole("switch", { name: "Boiler pump" }).tap();
  await expect.poll(runs).toBe(0);
  // Leaves time for a late order or answer from the room to switch the pump on again, which a poll
  // that stops at the first 0 would miss.
  await page.waitForTimeout(2000);
  expect(runs()).toBe(0);
});

test("a dimmer that is drawn on a slow line ends where the finger left it", async ({ page, simulator }) => {
  const { record, signals } = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", `/devices/device/${record.id}/control`);
  const dimmer = page.getByRole("slider", { name: "Dimmer 1" });
  await expect(dimmer).toBeEnabled();
  // Levels follow each other after about 250 ms but answers take 700, so some two more levels are
  // set before the first answer is back.
  simulator.trouble.requests({ delay: 700 });
  // The last level is lower than the one before, so ending on the highest would not pass.
  for (const level of ["20", "45", "70", "55"]) {
    await dimmer.fill(level);
    await page.waitForTimeout(250);
  }
  await expect.poll(() => signals.get("dac1")!.at(simulator.clock.now())).toBe(55);
  await expect(dimmer).toHaveValue("55");
  await page.waitForTimeout(2000);
  await expect(dimmer).toHaveValue("55");
});
