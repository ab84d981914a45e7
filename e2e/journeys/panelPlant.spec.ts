/*
 * Follows a plant through the tabs of its panel's page: tags, alarms, trend and reports. The data
 * comes from the simulated plants, which tests change while the page is open, and the page learns
 * of it through its two-way calls. refuse makes such calls fail for a while, and a gate holds one
 * back, so that errors and late answers come at a chosen moment. Tests about timers install the
 * page's clock before the page opens and then move it by hand.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import { expect, expectAccessible, gate, openAs, test } from "../journey";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).first();
const tab = (page: Page, name: string) => page.getByRole("tab", { name });

/** Calls whose body contains these words fail until the returned function is called. */
const refuse = async (page: Page, words: string) => {
  // The route stays in place after the end and merely lets calls pass. So two refusals can be
  // active together and end one at a time.
  let isOver = false;
  await page.route("**/rpc/twoway/*", (route) =>
    !isOver && route.request().postData()?.includes(words)
      ? route.fulfill({ json: { ok: false, err: "busy" } })
      : route.fallback(),
  );
  return () => (isOver = true);
};

test("a tag that crosses its limit shows in tags, alarms and trend", async ({ page, simulator }) => {
  const { panels, plants, clock } = simulator.world;
  await page.clock.install();
  await openAs(page, "demo", `/panels/${panels.hub.id}/plant`);
  await page.getByRole("searchbox").fill("BOILER.T");
  await expect(page.getByText("1 tag", { exact: true })).toBeVisible();
  await expect(page.getByText("In alarm:")).toBeHidden();

  // The value of 95 is above both limits, 85 and 92. The alarm list shows the higher one as
  // active, and the day's events show the lower one too.
  plants.harbour().measure("boiler.temp", 95, clock.now() - 60_000);
  await page.clock.fastForward(10_000);
  await expect(page.getByText("In alarm: 95.0 °C")).toBeVisible();

  await tab(page, "Alarms").click();
  await expect(page.getByRole("main").getByRole("listitem").first()).toContainText(
    "UrgentBoiler temperatureVery high · over 92 °C · active, not acknowledged · 95 °C",
  );
  await button(page, "The last day's alarm events").click();
  await expect(page.getByText("Boiler temperature · High · over 85")).toBeVisible();
  await expectAccessible(page);

  await tab(page, "Trend").click();
  await expect(page.getByText("Last 95.0 °C")).toBeVisible();
  await expect(page.getByRole("img", { name: /^Boiler temperature.*95 °C/ })).toBeVisible();
});

test("a panel that was off when its page opened shows its plant once it is back", async ({
  page,
  simulator,
}) => {
  const { hub } = simulator.world.panels;
  hub.device.disconnect();
  await page.clock.install();
  await openAs(page, "demo", `/panels/${hub.id}/plant`);
  await expect(page.getByText("The panel is offline.")).toBeVisible();
  hub.device.connect();
  // Twenty seconds, written as minutes and seconds. The page has to find the panel again by
  // itself, without a reload.
  await page.clock.fastForward("00:20");
  await expect(tab(page, "Tags")).toBeVisible();
});

test("the timers rest in the background", async ({ page, simulator }) => {
  const { hub } = simulator.world.panels;
  await page.clock.install();
  await openAs(page, "demo", `/panels/${hub.id}/plant`);
  await tab(page, "Trend").click();
  // Both trends must have arrived before requests are recorded, or their first readings would be
  // counted as work of the timers.
  await expect(page.getByText(/^Last/)).toHaveCount(2);
  await page.evaluate(() => Object.defineProperty(document, "visibilityState", { value: "hidden" }));
  const asked: string[] = [];
  page.on("request", (request) => request.url().includes("/rpc/") && asked.push(request.postData() ?? ""));
  await page.clock.fastForward(20_000);
  await tab(page, "Reports").click();
  await expect(button(page, "Open")).toBeVisible();
  // The whole list is compared: twenty seconds in the background added nothing, and opening a tab
  // still asks for its own data.
  expect(asked).toEqual([expect.stringContaining("industrial.reports")]);
});

test("a late trend shows neither its span nor a removed tag", async ({ page, simulator }) => {
  await openAs(page, "demo", `/panels/${simulator.world.panels.hub.id}/plant`);
  const late = gate();
  await page.route("**/rpc/twoway/*", async (route) => {
    // Matches just calls that ask for this tag alone, so the other trend is answered while this
    // one waits.
    if (route.request().postData()?.includes('["boiler.press"]')) await late.opened;
    await route.fallback();
  });
  await tab(page, "Trend").click();
  await button(page, "7 days").click();
  await button(page, "Remove Boiler pressure").click();
  await expect(page.getByText(/^Last/)).toHaveCount(1);
  // Set up before the gate opens, so the late answer can't slip past. Only after it has arrived
  // does the check for the removed tag mean anything.
  const answered = page.waitForResponse((reply) =>
    Boolean(reply.request().postData()?.includes("boiler.press")),
  );
  late.open();
  await answered;
  await button(page, "Add a tag…").click();
  await page.getByRole("dialog").getByText("Gas flow").click();
  // Exactly two trends in this order, temperature and gas flow: the late pressure has not come
  // back between them.
  await expect(page.getByText(/^Last/)).toHaveText([/°C$/, /m³\/h$/]);
});

test("a PDF arrives byte for byte; a broken slice gives a sentence and no file", async ({
  page,
  simulator,
}) => {
  const { panels, plants } = simulator.world;
  // Both refusals stand before the page opens. The configuration is released first, since the
  // Reports tab can't be reached without it.
  const [allowConfig, allowList] = [
    await refuse(page, "industrial.config"),
    await refuse(page, "industrial.reports"),
  ];
  await openAs(page, "demo", `/panels/${panels.hub.id}/plant`);
  await expect(page.getByText("The plant could not be read: busy")).toBeVisible();
  allowConfig();
  await button(page, "Try again").click();
  await tab(page, "Reports").click();
  await expect(page.getByText("The plant could not be read: busy")).toBeVisible();
  allowList();
  await button(page, "Try again").click();

  // Waits for the download and clicks together, so a quick file isn't missed. path() resolves once
  // the download is complete, so the bytes are whole when they are read.
  const fetchBy = async (name: string) => {
    const [download] = await Promise.all([page.waitForEvent("download"), button(page, name).click()]);
    return { name: download.suggestedFilename(), bytes: await readFile(await download.path()) };
  };
  const pdf = await fetchBy("Open");
  // The size makes sure that the file reaches well beyond the 50,000 bytes at which its slices are
  // broken further down.
  expect(pdf.bytes.length).toBeGreaterThan(100_000);
  // The suggested name has an underscore where the plant's name has a space. Given a string,
  // replace changes the first one only.
  expect(pdf.bytes.equals(await plants.harbour().file(pdf.name.replace("_", " ")))).toBe(true);
  expect(String((await fetchBy("CSV")).bytes)).toContain("boiler.temp,Boiler temperature");

  // Counts from here on, so the two good downloads above are left out.
  let files = 0;
  page.on("download", () => files++);
  plants.harbour().breakSlicesAt(50_000);
  await button(page, "Open").click();
  await expect(page.getByText("The plant could not be read: shortSlice")).toBeVisible();
  expect(files).toBe(0);
});

test("an old panel sends whole CSVs, and no plant of more than 150 tags", async ({ page, simulator }) => {
  const { panels, plants } = simulator.world;
  await openAs(page, "admin", `/panels/${panels.old.id}/plant`);
  await tab(page, "Trend").click();
  await button(page, "30 days").click();
  await expect(page.getByText("Too much for one message")).toBeVisible();
  await tab(page, "Reports").click();
  await expect(button(page, "Open")).toBeDisabled();
  // The first Open button is disabled on this panel, so the second one, which works, is used.
  await Promise.all([
    page.waitForEvent("download"),
    page.getByRole("button", { name: "Open" }).nth(1).click(),
  ]);

  // One tag more than the 150 that are allowed, set before the reload so that the page meets it
  // when it starts.
  plants.warehouse().growTo(151);
  await page.reload();
  await expect(page.getByText("This plant has 151 tags")).toBeVisible();
  // The one configuration call dates from before the reload. With 151 tags the page has to stop
  // without asking for it.
  expect(panels.old.device.received.filter(({ method }) => method === "industrial.config")).toHaveLength(1);
});
