/*
 * Follows the energy page through live readings, history, tariff settings and alerts, with
 * failures and delays set in the simulator. Time runs on two clocks, the simulator's and the
 * browser's, and where a journey lets time pass, both usually have to move for new data to exist
 * and be fetched. Expected totals are worked out from the simulated counters and compared with the
 * figure on the page. Slow or refused answers are limited by a count or cleared, so that a later
 * attempt succeeds.
 */
import type { Page } from "@playwright/test";
import { button, comeBack, expect, expectAccessible, gate, openAs, test } from "../journey";

const day = 86_400_000;

const meter = (page: Page, name: string) => page.getByRole("article", { name });
/**
 * The value stands before its label. On the preceding-sibling axis, [1] is the nearest span, not
 * the first in the document.
 */
const figure = (page: Page, label: string) =>
  page.locator("span", { hasText: new RegExp(`^${label}$`) }).locator("xpath=preceding-sibling::span[1]");
/** NaN while it shows a dash. */
const numberIn = async (page: Page, label: string) =>
  Number(/[\d.]+/.exec(await figure(page, label).innerText())?.[0]);

// The sums below cut days at midnight UTC, so the browser must do the same.
test.use({ timezoneId: "UTC" });

test("live power follows a pump; without the platform nobody calls a meter live, and a new visit says so", async ({
  page,
  simulator,
}) => {
  const { devices } = simulator.world;
  const pump = devices.named("KS1-2001")!;
  const pass = async (milliseconds: number) => {
    // The simulator goes first, so the new readings are there when the page's timers fire and ask
    // for them.
    simulator.clock.advance(milliseconds);
    await page.clock.fastForward(milliseconds);
  };
  // Switched off before the page opens, so that the later rise can come from switching it on.
  pump.callLocally("setOutput", { index: 1, value: 0 });
  // Installed before the page loads, so that the timers the app starts can be moved forward.
  await page.clock.install();
  await openAs(page, "demo", "/energy");
  await expect(meter(page, "Boiler pump · A1")).toContainText("Live1 W");
  await expect(meter(page, "Freezer fan · A1")).toContainText("Offline");
  // The offline Freezer fan is the one that is missing from the seven.
  await expect(figure(page, "Live meters")).toHaveText("6 / 7");
  await expect(page.getByRole("img", { name: /^Power demand/ })).toBeVisible();
  await expectAccessible(page);

  const before = await numberIn(page, "Live power");
  pump.callLocally("setOutput", { index: 1, value: 1 });
  await pass(15_000);
  await expect.poll(() => numberIn(page, "Live power")).toBeGreaterThan(before + 0.15);
  await expect(page.getByRole("region", { name: "Where it goes" })).toContainText("Boiler pump · A1");

  // Without a count, the failure lasts until clear() is called, also across the reload below.
  simulator.trouble.requests({ path: "/api/entitiesQuery", status: 503 });
  await pass(125_000);
  // With no answers for over two minutes, old readings no longer count as live. The state is
  // "Unknown", because the platform is silent and not the meter.
  await expect(figure(page, "Live meters")).toHaveText("0 / 7");
  await expect(meter(page, "Boiler pump · A1")).toContainText("Unknown");
  await expect(page.getByText(/Last known/)).toBeVisible();

  // The new visit has no earlier readings in memory, so it must show the error rather than old
  // figures.
  await page.reload();
  await expect(page.getByText("Could not load the meters")).toBeVisible();
  simulator.trouble.clear();
  await button(page, "Try again").click();
  await expect(meter(page, "Boiler pump · A1")).toContainText("Live");
});

test("on a return no meter is called offline before it was asked, and one that was deleted goes by itself", async ({
  page,
  simulator: { world },
}) => {
  await openAs(page, "demo", "/energy");
  await expect(meter(page, "Freezer fan · A1")).toContainText("Offline");
  // Holds the answers back for as long as needed, so the state before the first answer can be
  // checked without racing it.
  const answers = gate();
  await page.route(/entitiesQuery\/find/, async (route) => {
    await answers.opened;
    await route.continue();
  });
  await comeBack(page, 10 * 60_000);
  await expect(meter(page, "Boiler pump · A1")).toContainText("Unknown");
  await expect(meter(page, "Freezer fan · A1")).toContainText("Unknown");
  // Deleted while the request is held, so the answer that follows no longer contains it.
  world.devices.all.delete(world.devices.named("KS1-2002")!.record.id);
  answers.open();
  await expect(meter(page, "Freezer fan · A1")).toHaveCount(0);
});

test("after two hours away, a week has what was used meanwhile", async ({ page, simulator }) => {
  await openAs(page, "demo", "/energy");
  await button(page, "7 days").click();
  await expect(page.getByRole("img", { name: /^Energy per day/ })).toBeVisible();
  const before = await numberIn(page, "Used");
  // A twelfth of a day is two hours, and both clocks are moved by the same amount.
  simulator.clock.advance(day / 12);
  await comeBack(page, day / 12);
  await expect.poll(() => numberIn(page, "Used")).toBeGreaterThan(before + 10);
});

test("30 days agree with the counters across a reset, and the chosen range wins", async ({
  page,
  simulator,
}) => {
  const { devices } = simulator.world;
  await openAs(page, "demo", "/energy");
  await expect(figure(page, "Used")).toContainText("kWh");

  simulator.trouble.requests({
    path: `/api/plugins/telemetry/DEVICE/${devices.named("KM3-5001")!.record.id}`,
    status: 500,
  });
  await button(page, "7 days").click();
  await expect(page.getByText("Could not load the history")).toBeVisible();
  // With one device's history missing, a sum of the others would be too low, so a dash is shown
  // instead.
  await expect(figure(page, "Used")).toHaveText("—");
  simulator.trouble.clear();

  await button(page, "30 days").click();
  await expect(page.getByRole("img", { name: /^Energy per day/ })).toBeVisible();
  const now = simulator.clock.now();
  let [counted, resets] = [0, 0];
  for (const device of [...devices.all.values()].filter(({ place }) => place?.site === "Harbour plant"))
    for (const [key, counter] of device.signals) {
      if (!/^addon\d_energy$/.test(key)) continue;
      // Starts at midnight UTC 29 days before today, which makes 30 calendar days with today: at
      // 10:00 on the 30th, it starts at 00:00 on the 1st. It ends when the device was last heard,
      // as nothing later was reported.
      for (let time = now - (now % day) - 29 * day; time < device.lastHeard(); time += 60_000) {
        const rise = Number(counter.at(time + 60_000)) - Number(counter.at(time));
        // A counter only falls when it is reset. The drop is left out, and what was used before
        // and after still counts.
        if (rise < 0) resets++;
        else counted += rise;
      }
    }
  // Makes sure that the data really holds a reset, or the comparison below would prove less than
  // the title says.
  expect(resets).toBe(1);
  expect(Math.abs((await numberIn(page, "Used")) - counted)).toBeLessThan(1);

  // Slows the answers for the week, so they can arrive after Today has been chosen.
  simulator.trouble.requests({ path: "/api/plugins", delay: 400, times: 3 });
  await button(page, "7 days").click();
  await button(page, "Today").click();
  // Longer than the delay of 400 ms, so a late answer would have replaced the chart by now.
  await page.waitForTimeout(700);
  await expect(page.getByRole("img", { name: /^Energy per hour/ })).toBeVisible();
  // Tells a day from a week. If 30 days make 600, a day has about 20, which is under the limit of
  // 30, while a week would have about 140.
  expect(await numberIn(page, "Used")).toBeLessThan(counted / 20);
});

test("a time window changes the cycle's cost, saves keep their order, and a refused one says so", async ({
  page,
  simulator,
}) => {
  const settings = "/brand/api/energy/settings";
  const stored = () => simulator.world.energy.settingsOf(simulator.world.people.demo.demo);
  simulator.trouble.requests({ path: settings, status: 500, times: 1 });
  await openAs(page, "demo", "/energy");
  await expect(page.getByText("Could not load the tariff")).toBeVisible();
  await button(page, "Settings").click();
  const rate = page.getByLabel("Rate per kWh (₹)");
  // While the tariff is unknown there is no field, so nobody can save a rate over one they haven't
  // seen.
  await expect(rate).toHaveCount(0);
  await expect(figure(page, "Estimated cost")).toHaveText("—");
  await button(page, "Try again").click();
  await expect(rate).toHaveValue("8.5");

  // Playwright installs the clock for the whole browser context, so it also governs the second
  // page opened next.
  await page.clock.install();
  const leftOpen = await page.context().newPage();
  await leftOpen.goto("/energy");
  await expect(figure(leftOpen, "Estimated cost")).toContainText("₹");

  const flat = await numberIn(page, "Projected");
  await page.getByRole("switch", { name: "Time-of-use pricing" }).click();
  await expect.poll(() => numberIn(page, "Projected")).toBeLessThan(flat * 0.98);
  await button(page, "Add a time window").click();
  const price = page.getByLabel("₹/kWh").last();
  await expect(price).toHaveValue("12.75");
  await price.fill("27.456");
  await price.press("Enter");
  // Rounded to two decimals: 27.456 becomes 27.46.
  await expect(price).toHaveValue("27.46");
  await expect(page.getByText("Projected to go over your budget this cycle.")).toBeVisible();
  await expectAccessible(page);

  simulator.trouble.requests({ path: settings, method: "PUT", delay: 400, times: 1 });
  const cost = await numberIn(page, "Estimated cost");
  // The first save is held for 400 ms while the others are typed. The last two are not usable
  // rates, one negative and one overflowing to Infinity, so 12 has to remain.
  for (const typed of ["1", "12", "-3", "1e999"]) await rate.fill(typed);
  // Read once without polling, since the cost must rise from the typed rate while the save is
  // still under way.
  expect(await numberIn(page, "Estimated cost"), "it doesn't wait for the answer").toBeGreaterThan(cost);
  for (const _ of ["closed", "open again"]) await button(page, "Settings").click();
  await page.waitForTimeout(600);
  // The first window runs over midnight, from 22 to 6, and is stored as one entry.
  await expect.poll(stored).toMatchObject({
    flatRate: 12,
    touWindows: [
      { from: 22, to: 6, rate: 6 },
      { from: 18, to: 22, rate: 27.46 },
    ],
  });

  // The last change is still queued when the card closes.
  simulator.trouble.requests({ path: settings, method: "PUT", delay: 400, times: 1 });
  for (const typed of ["1", "13"]) await rate.fill(typed);
  await button(page, "Settings").click();
  await expect.poll(stored).toMatchObject({ flatRate: 13 });
  await button(page, "Settings").click();

  simulator.trouble.requests({ path: settings, method: "PUT", status: 500, times: 1 });
  await page.getByRole("combobox", { name: "Currency" }).click();
  await page.getByRole("option", { name: "EUR (€)" }).click();
  const refusal = page.getByRole("main").getByText("Not saved. Try again.");
  await expect(refusal).toBeVisible();
  // The refused currency is not used for the figures.
  await expect(figure(page, "Estimated cost")).toContainText("₹");
  await button(page, "Try again").click();
  // The second attempt must send the new currency without losing the rate of 13 saved before.
  await expect.poll(stored).toMatchObject({ currency: "EUR", flatRate: 13 });
  await expect(figure(page, "Estimated cost")).toContainText("€");
  await expect(refusal).toHaveCount(0);
  // Just over a minute later, the page left open has to take over the settings saved in the other
  // one, without a reload.
  await page.clock.fastForward(61_000);
  await expect(figure(leftOpen, "Estimated cost")).toContainText("€");
});

test("a refused acknowledge brings its alert back", async ({ page, simulator }) => {
  await openAs(page, "demo", "/energy");
  const silent = page.getByRole("listitem").filter({ hasText: "Freezer fan has stopped reporting" });
  // The delay leaves half a second in which the alert is already gone, before the refusal brings
  // it back.
  simulator.trouble.requests({
    path: "/brand/api/energy/alerts",
    method: "POST",
    status: 500,
    delay: 500,
    times: 1,
  });
  await button(silent, "Acknowledge").click();
  // Seen during the delay: one alert is left although the platform hasn't answered yet.
  await expect(page.getByRole("heading", { name: "Alerts (1)" })).toBeVisible();
  await expect(page.getByText("Could not acknowledge. Try again.")).toBeVisible();
  await expect(silent).toBeVisible();

  // The failure was set for one request, so this one goes through.
  await button(page, "Acknowledge all").click();
  await expect(page.getByText("60% more than usual yesterday")).toBeVisible();
  await expect(page.getByRole("heading", { name: /^Alerts/ })).toHaveCount(0);
});
