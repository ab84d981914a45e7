/*
 * Follows the list of dashboards through a browser: pinning, naming, covers, creating,
 * duplicating, sharing and deleting, plus quick scenes. Each journey acts through the page and
 * then compares what it shows with the simulator's world, which plays the server and can be told
 * to delay or fail requests. Personal choices such as pins and names live in the user's settings
 * under kestrinDashboards and are emptied before each test. Most changes go through choose, which
 * opens a card's options, and press, which answers the sheet that follows.
 */
import { readFileSync } from "node:fs";
import type { Page } from "@playwright/test";
import { expect, expectAccessible, loseAnswer, moves, openAs, test } from "../journey";

test.use(moves);

/**
 * The exact match matters: "Energy" would otherwise also find "Energy (copy)" and "More options:
 * Energy".
 */
const card = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const cards = (page: Page) => page.getByRole("list", { name: "Dashboards" }).getByRole("listitem");
/**
 * Takes the last open dialog in the document, so that a button is found in the newest sheet when
 * several are open.
 */
const press = (page: Page, name: string) =>
  page.locator("dialog[open]").last().getByRole("button", { name, exact: true }).click();

const choose = async (page: Page, dashboard: string, action: string) => {
  await card(page, `More options: ${dashboard}`).click();
  await press(page, action);
};

// Runs before the page is opened, so pins, names and the order of opening from another test can't
// change the order of the cards.
test.beforeEach(({ simulator: { world } }) => {
  world.userSettings.set(world.people.demo.demo.id, { kestrinDashboards: {} });
});

test("a dashboard is pinned and named, and a second window has it so", async ({
  page,
  context,
  simulator,
}) => {
  await openAs(page, "demo");
  // A pin that is still being saved can be taken back.
  simulator.trouble.requests({ path: "/api/user/settings", method: "PUT", delay: 4000, times: 1 });
  // The save of the pin is held for four seconds, so Unpin is pressed while it is still under way.
  // The delay applies once, and later saves run at full speed.
  await choose(page, "Energy", "Pin");
  await choose(page, "Energy", "Unpin");
  await expect(page.getByLabel("Pinned")).toHaveCount(0);
  await choose(page, "Room climate", "Pin");
  await expect(cards(page).first()).toContainText("Room climate");

  await choose(page, "Room climate", "Name, cover and tags");
  // The tags in the name have to appear as plain characters; the card is later looked up by this
  // literal text.
  await page.getByLabel("Name", { exact: true }).fill("Cold <b>rooms</b>");
  await press(page, "Water");
  await page.getByLabel("Add tag").fill("cooling");
  await page.getByRole("radio", { name: "Own design" }).check();
  await expectAccessible(page);
  await press(page, "Save");
  await expect(card(page, "Cold <b>rooms</b>")).toBeVisible();

  // The second window shares the sign-in with the first but loads the list afresh, so it shows
  // what was really saved.
  const other = await context.newPage();
  await other.goto("/dashboards");
  await expect(cards(other).first()).toContainText("Cold <b>rooms</b>");
  await expect(cards(other).first().getByLabel("Pinned")).toBeVisible();
  await card(other, "cooling").click();
  await expect(cards(other)).toHaveCount(1);
  await card(other, "Cold <b>rooms</b>").click();
  await expect(other.frameLocator("main iframe").getByText(/^\/dashboards\/[\w-]+\?embed=1$/)).toBeVisible();
});

test("a cover comes from the gallery or from a safe address, and one that fails leaves the usual", async ({
  page,
}) => {
  // Every picture from this host fails to load, without touching the network.
  await page.route("https://pictures.example/**", (route) => route.abort());
  await openAs(page, "demo");
  const picture = cards(page).filter({ hasText: "Energy" }).locator("img");
  await choose(page, "Energy", "Name, cover and tags");
  // Takes the button's label because it changes: once a picture has been picked, the same button
  // reads "Photo chosen". The screenshot is taken at the time of the call, so the second picture
  // differs from the first, as the preview check requires.
  const pick = async (from: string) => {
    const [gallery] = await Promise.all([page.waitForEvent("filechooser"), press(page, from)]);
    await gallery.setFiles({ name: "hall.png", mimeType: "image/png", buffer: await page.screenshot() });
  };
  await pick("Choose from gallery");
  await expect(page.getByText("Photo chosen")).toBeVisible();
  await press(page, "Save");
  // A PNG went in and a JPEG data address comes out, so the picture is converted before it is
  // stored.
  await expect(picture).toHaveAttribute("src", /^data:image\/jpeg/);
  await expect(page.locator("dialog[open]")).toHaveCount(0);

  await choose(page, "Energy", "Name, cover and tags");
  const preview = page.locator("dialog[open] img");
  const before = (await preview.getAttribute("src"))!;
  await pick("Photo chosen");
  await expect(preview).not.toHaveAttribute("src", before);
  // Escape on a sheet with unsaved changes brings up a question. The second Escape closes only
  // that question, and the sheet stays open for the address to be filled in.
  await page.keyboard.press("Escape");
  await expect(page.getByRole("alertdialog")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await page.getByLabel("Picture address").fill("http://pictures.example/hall.jpg");
  await press(page, "Save");
  await expect(page.getByText("has to begin with https://")).toBeVisible();
  await page.getByLabel("Picture address").fill("https://pictures.example/hall.jpg");
  await press(page, "Save");
  // The https address is accepted and saved, but its picture fails to load, so the card must drop
  // the image element altogether.
  await expect(picture).toHaveCount(0);
});

test("a new dashboard opens in the designer", async ({ page, simulator }) => {
  await openAs(page, "demo");
  await card(page, "New dashboard").click();
  await page.getByLabel("Dashboard name").fill("Night shift");
  await press(page, "Create");
  const where = page.frameLocator("main iframe").getByText("/dashboards/");
  await expect(where).toContainText("?edit=1");
  // The id can be read only now: the wait above makes sure that the dashboard has been created.
  await expect(where).toContainText(simulator.world.dashboards.named("Night shift")!.id);
  await page.goBack();
  await expect(card(page, "Night shift")).toBeVisible();
});

test("nothing is written over choices that can't be read, nor over another phone's", async ({
  page,
  simulator,
}) => {
  const { dashboards, people, userSettings } = simulator.world;
  const user = people.demo.demo.id;
  await openAs(page, "demo");
  await expect(card(page, "Energy")).toBeVisible();
  // Written straight into the settings after the page has loaded, as another phone would do it.
  // The page still holds the older, empty choices, and "later" is an extra field that must survive
  // its next save.
  const elsewhere = { [dashboards.named("Company")!.id]: { name: "Ours", later: 1 } };
  userSettings.set(user, { kestrinDashboards: elsewhere });

  // With no method and no number of times given, reading and writing both fail until clear is
  // called.
  simulator.trouble.requests({ path: "/api/user/settings", status: 500 });
  await choose(page, "Energy", "Pin");
  await expect(page.getByText(/server/i).first()).toBeVisible();
  await expect(page.getByLabel("Pinned")).toHaveCount(0);
  expect(userSettings.of(user)["kestrinDashboards"]).toEqual(elsewhere);

  simulator.trouble.clear();
  await choose(page, "Energy", "Pin");
  await expect(card(page, "Ours")).toBeVisible();
  // The pin is merged into the other phone's entry instead of replacing it with the page's older
  // copy.
  expect(userSettings.of(user)["kestrinDashboards"]).toEqual({
    ...elsewhere,
    [dashboards.named("Energy")!.id]: { pinned: true },
  });
});

test("each dashboard opens in its own view, and the last one comes first", async ({ page }) => {
  await openAs(page, "demo");
  await card(page, "Energy").click();
  await expect(page.frameLocator("main iframe").getByText("Signed in as")).toBeVisible();
  await expect(page.locator("nav [aria-current]")).toHaveText("Home");
  await page.goBack();
  await card(page, "Harbour plant").click();
  await expect(page.getByText("Hall lights")).toBeVisible();
  await page.goBack();
  // Energy was opened first and Harbour plant second, so the order is the reverse of opening.
  await expect(cards(page).nth(0)).toContainText("Harbour plant");
  await expect(cards(page).nth(1)).toContainText("Energy");
});

test("a quick scene switches devices, and tells of one that is away", async ({ page, simulator }) => {
  await openAs(page, "demo");
  await card(page, "Start of shift").click();
  await expect(page.getByText("“Start of shift” ran")).toBeVisible();
  // Looks at the last command that the simulated device received, so the scene is checked at the
  // device and not only by its message.
  expect(simulator.world.devices.named("KC8-1001")?.received.at(-1)?.params).toEqual({ index: 2, value: 1 });
  await card(page, "Pumps and fans off").click();
  await expect(page.getByText("“Pumps and fans off”: 1 didn't respond")).toBeVisible();
});

test("a dashboard is duplicated until the plan is full, exported, shared and deleted", async ({
  page,
  simulator,
}) => {
  const { dashboards, people, plan } = simulator.world;
  // Leaves room for exactly one more. With 5 dashboards the limit is 6: the attempt whose answer
  // is lost and its repeat must together make one copy, and copying that copy is then refused.
  const limit = dashboards.all.size + 1;
  plan.setLimit("dashboards", limit);
  await openAs(page, "admin", "/dashboards");
  await loseAnswer(page, simulator, "/brand/api/dashboards");
  await choose(page, "Energy", "Duplicate");
  await expect(page.getByText("No connection.")).toBeVisible();
  // The plan has room for only one more.
  await choose(page, "Energy", "Duplicate");
  await expect(page.getByText("Duplicated “Energy”")).toBeVisible();
  await choose(page, "Energy (copy)", "Duplicate");
  await expect(page.getByText(`Your plan includes ${limit} dashboards`)).toBeVisible();

  await choose(page, "Energy (copy)", "Export as JSON");
  const [file] = await Promise.all([page.waitForEvent("download"), press(page, "Export")]);
  // The brackets are dropped from the file's name only; the title inside keeps them.
  expect(file.suggestedFilename()).toBe("Energy copy.json");
  expect(JSON.parse(readFileSync(await file.path(), "utf8"))).toEqual({
    title: "Energy (copy)",
    configuration: dashboards.named("Energy")?.configuration,
  });

  await choose(page, "Energy (copy)", "Make public");
  await press(page, "Make public");
  await expect(page.getByText("Public", { exact: true })).toBeVisible();
  // Has to be granted before the link is copied, because the test reads the address back from the
  // clipboard.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await choose(page, "Energy (copy)", "Public link");
  await expect(page.getByText("Copied")).toBeVisible();
  const stranger = await page.context().newPage();
  await stranger.goto(await page.evaluate(() => navigator.clipboard.readText()));
  await expect(stranger.getByRole("heading", { name: "Energy (copy)" })).toBeVisible();
  await stranger.close();

  // Assigned directly in the simulator, so the page learns of it only through the reload. The
  // question before deleting then has to name the sites that would lose the dashboard.
  for (const { id } of people.company.sites) dashboards.named("Energy (copy)")?.assigned.add(id);
  await page.reload();
  await choose(page, "Energy (copy)", "Delete");
  await expect(page.getByRole("alertdialog")).toContainText("Harbour Foods, Hill warehouse");
  await press(page, "Delete");
  await expect(card(page, "Energy (copy)")).toHaveCount(0);
  expect(dashboards.named("Energy (copy)")).toBeUndefined();
});

test("two taps make one dashboard of a device, and one that stays empty can go again", async ({
  page,
  simulator,
}) => {
  const { dashboards, devices } = simulator.world;
  const { record } = devices.named("KS1-2001")!;
  // The "&" and "#" are chosen for the address: unescaped, the first would end the parameter after
  // "Pump " and the second would cut off the rest as a fragment.
  record.label = "Pump & valve #2";
  const before = dashboards.all.size;
  // People leave the designer without having saved anything.
  simulator.trouble.requests({ path: "/web/dashboards/", method: "POST", status: 500 });
  await openAs(page, "demo", `/devices/device/${record.id}`);
  await page.getByRole("button", { name: "Make a dashboard from it" }).dblclick();

  const where = page.frameLocator("main iframe").getByText("/dashboards/");
  await expect(where).toContainText("edit=1");
  // The iframe shows only a path, and URL needs a full address, so a base is added that is never
  // visited.
  const { searchParams } = new URL((await where.textContent()) ?? "", "https://designer.example");
  expect(Object.fromEntries(searchParams)).toMatchObject({
    device: record.id,
    deviceName: "Pump & valve #2",
  });
  // Both clicks of the double click together may add only one dashboard.
  expect(dashboards.all.size).toBe(before + 1);

  await page.goBack();
  await expect(page.getByText("“Pump & valve #2” is still empty")).toBeVisible();
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await expect.poll(() => dashboards.all.size).toBe(before);
});
