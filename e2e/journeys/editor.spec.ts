/*
 * Works the dashboard editor by finger, mouse and keyboard, and compares what gets stored with
 * what was there before. Stored designs are read as copies, so one taken before a save stays as it
 * was. The tests about saving delay, fail or lose a request, or change the stored dashboard while
 * the editor is open, and then check whose edits survive. A tile has to be chosen before the tools
 * act on it, which is why taps on tiles come before taps on tools.
 */
import type { Locator, Page } from "@playwright/test";
import { fingerOn, tapTwice } from "../finger";
import { button, expect, expectAccessible, gate, loseAnswer, openAs, test } from "../journey";

const tools = (page: Page) => page.getByRole("toolbar").getByRole("button");
const area = (page: Page) => page.getByRole("region", { name: "Bench" });
const scrolled = (page: Page) => area(page).evaluate(({ scrollTop }) => scrollTop);
const boxOf = async (thing: Locator) => (await thing.boundingBox())!;
const editorOf = ({ id }: { id: string }) => `/appView/${id}/edit`;

/**
 * Names just the fields that these tests read. Widgets stay loose records, because a design may
 * hold fields that the app doesn't know and must keep.
 */
interface Stored {
  kestrin: { layouts: { groups: { widgets: Record<string, unknown>[] }[] }[] };
  kestrinRevisions: { ts: number; cfg: string }[];
}
/**
 * The copy matters twice over: a later save can't change an earlier snapshot, and a test may
 * delete fields without damaging the simulator's design.
 */
const storedIn = ({ configuration }: { configuration: unknown }) => structuredClone(configuration) as Stored;
const benchOf = ({ kestrin }: Stored) => kestrin.layouts[0]!.groups[0]!.widgets;

/**
 * The first tap chooses the tile, the second removes whatever is chosen. Waiting for the tile to
 * go makes sure the edit is in place before a save follows.
 */
const remove = async (page: Page, tile: string) => {
  await button(page, tile).tap();
  await button(page, "Remove").tap();
  await expect(button(page, tile)).toBeHidden();
};

test("a finger moves, sizes and carries a tile past the edge, and undo takes it all back", async ({
  page,
  simulator,
}) => {
  const { workshop } = simulator.world.designs;
  const before = storedIn(workshop);
  await openAs(page, "demo", editorOf(workshop));
  const [light, air] = [button(page, "Bench light"), button(page, "Temperature")];
  await expect(page.locator('[data-face="zBench-3"]')).toContainText("°C");
  const first = await boxOf(light);

  // A tile that isn't chosen needs a long press.
  const held = await fingerOn(page, air);
  // Moving before the press has counted as a long one would scroll the page instead of taking up
  // the tile.
  await expect(air).toHaveAttribute("aria-pressed", "true");
  // A row is 64 pixels high, so this is two rows up, onto the light's place. The light has to make
  // way by the same two rows.
  await held.move(0, -2 * 64);
  await held.lift();
  await expect.poll(() => boxOf(air)).toEqual(first);
  expect((await boxOf(light)).y).toBe(first.y + 2 * 64);
  await expect(page.locator("dialog")).toHaveCount(0);
  await expectAccessible(page);

  const sizing = await fingerOn(page, page.locator('[data-handle="se"]'));
  // One row further down makes the height 3 rows instead of 2, and 62 pixels to the side are
  // enough to go from 6 columns to 8.
  await sizing.move(62, 64);
  await expect(page.getByText("8 × 3")).toBeVisible();
  await sizing.lift();
  await expect.poll(async () => (await boxOf(air)).height).toBe(3 * 64);

  // The furthest scroll position possible before the carry. Getting more than a row beyond it is
  // possible only if the area grows under the held tile.
  const end = await area(page).evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight);
  const carrying = await fingerOn(page, air);
  const view = await boxOf(area(page));
  // Puts the finger 20 pixels above the lower edge. With a view from 100 to 700 and the finger at
  // 300, it moves by 380 and ends at 680.
  await carrying.move(0, view.y + view.height - 20 - carrying.at.y);
  await expect.poll(() => scrolled(page)).toBeGreaterThan(end + 64);
  await carrying.lift();
  await expect(air).toBeInViewport();

  // Moving, sizing and carrying are one step each, however many touch events they took. Three
  // undos therefore lead back to the stored design, and there is nothing left to save.
  await button(page, "Undo").tap();
  await button(page, "Undo").tap();
  await page.keyboard.press("Control+z");
  await expect(button(page, "Save")).toBeDisabled();
  await expect(button(page, "Undo")).toBeDisabled();

  // Brings back the first step alone, so the stored tile has moved to the top but is still 6 by 2.
  await page.keyboard.press("Control+Shift+Z");
  await button(page, "Save").tap();
  await expect(page.getByText("Saved")).toBeVisible();
  const after = storedIn(workshop);
  expect(benchOf(after)[2]).toMatchObject({ m: { x: 0, y: 0, w: 6, h: 2 } });
  // The save puts one revision in front and leaves the older ones as they were.
  expect(after.kestrinRevisions.slice(1)).toEqual(before.kestrinRevisions);
  // Nothing else has changed: neither the desktop's layout nor any field that the app doesn't know.
  for (const tile of [...benchOf(before), ...benchOf(after)]) delete tile["m"];
  expect({ ...after, kestrinRevisions: [] }).toEqual({ ...before, kestrinRevisions: [] });
});

test("a finger on a tile that isn't chosen scrolls, and no tile switches anything", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", editorOf(simulator.world.designs.workshop));
  await button(page, "Extractor").tap();
  const { x, y } = await boxOf(button(page, "Humidity"));
  // Raw touch events, since the test needs control over each move of the finger.
  const devtools = await page.context().newCDPSession(page);
  // All at once: on a busy machine, a pause after the first would be a long press.
  await Promise.all(
    [50, 20, -40, -110].map((down, step) =>
      devtools.send("Input.dispatchTouchEvent", {
        type: step === 0 ? "touchStart" : "touchMove",
        touchPoints: [{ x: x + 50, y: y + down }],
      }),
    ),
  );
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  // The finger travels 160 pixels, from 50 to -110. Less is asked for here, as a browser may use
  // up the start of a movement before it scrolls.
  await expect.poll(() => scrolled(page)).toBeGreaterThan(50);
  await expect(button(page, "Humidity")).toHaveAttribute("aria-pressed", "false");
  await expect(button(page, "Undo")).toBeDisabled();
  // The tap on the extractor above has chosen a tile and sent no command to the device.
  expect(simulator.world.devices.named("KC8-1001")!.received).toEqual([]);
});

test("a mouse moves several tiles at once, in the layout of its large screen alone", async ({
  page,
  simulator,
}) => {
  const { workshop } = simulator.world.designs;
  await page.setViewportSize({ width: 1180, height: 820 });
  await openAs(page, "demo", editorOf(workshop));
  await button(page, "Choose several").click();
  for (const name of ["Bench light", "Extractor", "Main supply"]) await button(page, name).click();
  const { x, y, width, height } = await boxOf(button(page, "Extractor"));
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  // From the middle of the tile, this is one tile width to the right and three tile heights down.
  // Several steps make it a drag rather than one jump.
  await page.mouse.move(x + width * 1.5, y + height * 3.5, { steps: 4 });
  await page.mouse.up();
  await expect(page.getByText("3 chosen")).toBeVisible();
  await button(page, "Save").click();
  await expect(page.getByText("Saved")).toBeVisible();
  // The fifth tile was chosen along with the others but is locked, so it stays at 0, 2 while the
  // first two move.
  const [light, extractor, , , locked] = benchOf(storedIn(workshop));
  expect([light, extractor, locked]).toMatchObject([
    { x: 3, y: 6, m: { x: 0, y: 0 } },
    { x: 6, y: 6 },
    { x: 0, y: 2 },
  ]);
});

test("somebody else has saved first", async ({ page, simulator }) => {
  const { workshop } = simulator.world.designs;
  // Plays a colleague's save directly on the stored dashboard: a newer revision in front, another
  // title, and a field that the app doesn't know. It changes the object in place, so later reads
  // through the same variable see it.
  const theySave = (label: string) => {
    const stored = storedIn(workshop);
    benchOf(stored)[0]!["style"] = { label };
    stored.kestrinRevisions.unshift({
      ts: stored.kestrinRevisions[0]!.ts + 1,
      cfg: JSON.stringify({ label }),
    });
    Object.assign(workshop, {
      title: label,
      configuration: { ...stored, theirs: label },
      savedBy: "Ada",
    });
  };
  const edit = async () => {
    await button(page, "Options").click();
    await page.getByRole("button", { name: "Edit on this phone" }).click();
  };
  await openAs(page, "demo", `/appView/${workshop.id}`);
  await edit();
  await remove(page, "Extractor");
  // Falls between opening the editor and saving, so the editor's starting point is out of date
  // when it saves.
  theySave("Ada's lamp");

  await button(page, "Save").click();
  await expect(page.getByText("Ada saved it while you were editing.")).toBeVisible();
  // Escape decides nothing: the own edits stay, and the next save asks again.
  await page.keyboard.press("Escape");
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await expect(button(page, "Bench light")).toBeVisible();
  await expect(button(page, "Extractor")).toBeHidden();

  await button(page, "Save").click();
  await button(page, "Keep mine").click();
  await expect(page.getByRole("switch", { name: "Bench light" })).toBeVisible();
  await expect(page.getByRole("switch", { name: "Extractor" })).toBeHidden();
  // Keeping one's own tiles must not wipe out the rest of the colleague's work. Their title and
  // extra field remain, and their design is the second newest revision, behind the new one.
  expect(storedIn(workshop)).toMatchObject({ theirs: "Ada's lamp" });
  expect(workshop.title).toBe("Ada's lamp");
  expect(storedIn(workshop).kestrinRevisions[1]?.cfg).toContain("Ada's lamp");

  await edit();
  await remove(page, "Air");
  theySave("Ada's second lamp");
  await button(page, "Save").click();
  await button(page, "Take theirs").click();
  // The removal of "Air" is given up together with the other edits, so there is nothing left to
  // save.
  await expect(button(page, "Ada's second lamp")).toBeVisible();
  await expect(button(page, "Air")).toBeVisible();
  await expect(button(page, "Save")).toBeDisabled();
});

test("a save whose answer was lost is nobody else's when people save again", async ({ page, simulator }) => {
  const { workshop } = simulator.world.designs;
  const edit = async () => {
    await button(page, "Options").click();
    await page.getByRole("button", { name: "Edit on this phone" }).click();
  };
  await openAs(page, "demo", `/appView/${workshop.id}`);
  await edit();
  await remove(page, "Extractor");
  await loseAnswer(page, simulator, `dashboards/${workshop.id}`);
  await button(page, "Save").click();
  await expect(page.getByText("Could not save. Your changes are still here.")).toBeVisible();
  // The store already holds the page's own first save, which the page believes to have failed. The
  // next save must recognise it instead of asking about somebody else's changes.
  await remove(page, "Air");
  await button(page, "Save").click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  expect(JSON.stringify(benchOf(storedIn(workshop)))).not.toMatch(/Extractor|"Air"/);

  // Nor is one that arrives only after people have left and come back.
  await edit();
  await remove(page, "Humidity");
  const network = gate();
  const way = `**/api/dashboards/${workshop.id}`;
  // Holds one request only, so that the later save isn't stopped at the same gate.
  await page.route(way, (route) => network.opened.then(() => route.continue()), { times: 1 });
  // Listening starts before the save is tapped, as an answer that came earlier would be missed.
  const arrived = page.waitForResponse(way);
  await button(page, "Save").click();
  // Shows that the save is under way before the page is left; going back sooner would test
  // something else.
  await expect(page.locator("main")).toHaveAttribute("inert");
  await page.evaluate(() => history.back());
  await edit();
  await button(page, "Restore").click();
  network.open();
  // The late save has to be in the store before the next one is sent, or the two would not meet in
  // the order that is tested.
  await arrived;
  await remove(page, "Temperature");
  await button(page, "Save").click();
  await expect.poll(() => JSON.stringify(storedIn(workshop).kestrin)).not.toMatch(/"Humidity"|"Temperature"/);
});

test("a save that fails keeps the edits, and every way back asks first", async ({ page, simulator }) => {
  const { workshop } = simulator.world.designs;
  await openAs(page, "demo", `/appView/${workshop.id}`);
  await button(page, "Options").click();
  await page.getByRole("button", { name: "Edit on this phone" }).click();
  await remove(page, "Extractor");

  const failed = "Could not save. Your changes are still here.";
  const refused = "You do not have permission for one of these changes.";
  // Each status is given once and then used up. A 409 with no newer design behind it is told as an
  // ordinary failure and not as a colleague's save.
  for (const [status, told] of [
    [500, failed],
    [403, refused],
    [409, failed],
  ] as const) {
    simulator.trouble.requests({ path: "/brand/api/dashboards", method: "PUT", status, times: 1 });
    await button(page, "Save").click();
    await expect(page.getByText(told)).toBeVisible();
  }

  const network = gate();
  // Breaks the connection instead of answering with a status, and the gate leaves time to look at
  // the page while it saves.
  await page.route("**/api/dashboards/*", (route) => network.opened.then(() => route.abort()));
  await button(page, "Save").click();
  await expect(button(page, "Undo")).toBeDisabled();
  // Nothing can be edited while the save is out, so no change can slip in between what was sent
  // and what is on the screen.
  await expect(page.locator("main")).toHaveAttribute("inert");
  network.open();
  await expect(button(page, "Undo")).toBeEnabled();
  // The same words were shown for an earlier failure and may still be there, hence the last one.
  await expect(page.getByText(failed).last()).toBeVisible();

  await page.evaluate(() => history.back());
  await button(page, "Cancel").click();
  await expect(button(page, "Bench light")).toBeVisible();
  await expect(button(page, "Extractor")).toBeHidden();
  await button(page, "Back").click();
  await button(page, "Leave").click();
  await expect(page.getByRole("switch", { name: "Extractor" })).toBeVisible();
  // The short limit makes leaving remove the message; a longer one could be met by the message
  // running out by itself.
  await expect(page.getByText(failed)).toBeHidden({ timeout: 1000 });
});

test("two taps make one copy, and what a colleague has deleted meanwhile is saved as new", async ({
  page,
  simulator,
}) => {
  const { dashboards, designs } = simulator.world;
  await openAs(page, "demo", editorOf(designs.workshop));
  await button(page, "Air").tap();
  // Keeps the tap that chooses the tile apart from the two that follow, so that just those two
  // count as a pair.
  await page.waitForTimeout(500);
  await tapTwice(page, button(page, "Duplicate"), 150);
  // The original and one copy; a second copy would make it three.
  await expect(button(page, "Air")).toHaveCount(2);
  // Deleted while the editor is open, so the save finds nothing to replace and offers to store a
  // new dashboard.
  dashboards.all.delete(designs.workshop.id);
  await button(page, "Save").click();
  await button(page, "Save as new").click();
  await expect(page.getByRole("switch", { name: "Bench light" })).toBeVisible();
  // Looked up by name, because the old entry is gone. Seven tiles are the six from before and the
  // copy.
  expect(benchOf(storedIn(dashboards.named("Workshop")!))).toHaveLength(7);
});

test("who may only edit can't move, add, unlock or remove", async ({ page, simulator }) => {
  await openAs(page, "editOnly", editorOf(simulator.world.designs.workshop));
  // Given a list, this check wants exactly these tools in this order, so an additional one would
  // fail it.
  await expect(tools(page)).toHaveText(["Zone", "Dashboard settings"]);
  await button(page, "Main supply").tap();
  await expect(tools(page)).toHaveText(["Settings", "More"]);
  await button(page, "Air").tap();
  await expect(button(page, "Air")).toHaveAttribute("aria-pressed", "true");
  await expect(page.locator("[data-handle]")).toHaveCount(0);
  // The tile is already chosen, so for somebody allowed to move tiles this would be a drag. The
  // undo button further down shows that it changed nothing.
  const finger = await fingerOn(page, button(page, "Air"));
  await finger.move(-180, 0);
  await finger.lift();
  await button(page, "More").click();
  await expect(page.getByRole("menuitem")).toHaveText(["Copy", "Copy look", "Done"]);
  await page.keyboard.press("Escape");
  await expect(button(page, "Undo")).toBeDisabled();
});

test("a dashboard that doesn't load, or has no design, says so", async ({ page, simulator }) => {
  const { designs } = simulator.world;
  // Fails once, so that "Try again" gets the real design.
  simulator.trouble.requests({ path: `/api/dashboard/${designs.damaged.id}`, status: 500, times: 1 });
  await openAs(page, "demo", editorOf(designs.damaged));
  await expect(page.getByText("The design did not load.")).toBeVisible();
  await button(page, "Try again").click();
  await expect(button(page, "Still readable")).toBeVisible();

  // An empty configuration is not a failure to load, so it gets a message of its own and a way to
  // the full designer.
  await page.goto(editorOf(designs.add("Blank", {})));
  await expect(page.getByText("This dashboard has no design yet.")).toBeVisible();
  await expect(button(page, "Open the full designer")).toBeVisible();
});
