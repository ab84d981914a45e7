/*
 * Takes the scene editor and the cards of the scenes through making, renaming, running and
 * deleting, while the server fails, is slow or loses an answer. Short helpers find the choices,
 * the buttons of one card and the device in the chooser. The tests then compare the page with the
 * scenes and the received orders in the simulator. A failed step is repeated once the trouble is
 * over, and must then succeed without losing or doubling anything.
 */
import type { Page } from "@playwright/test";
import { button, expect, loseAnswer, expectAccessible, moves, openAs, test } from "../journey";

test.use(moves);

/**
 * Exact, because a look-up of "1" would otherwise take "10" as well.
 */
const choice = (page: Page, name: string) => page.getByRole("radio", { name, exact: true });
/**
 * Stays within one card, since buttons such as "Delete" can stand on several.
 */
const onCard = (page: Page, scene: string, name: string) =>
  page.getByRole("article", { name: scene }).getByRole("button", { name, exact: true });

/** On its icon: the middle of a card is near its buttons. */
const edit = (page: Page, scene: string) => button(page, scene).click({ position: { x: 30, y: 30 } });

/**
 * Waits until the chooser is gone, so that a later look-up of a dialog can't find it. The pattern
 * lets a caller anchor the whole name, as /^Packing line$/ does.
 */
const configure = async (page: Page, device: RegExp) => {
  await page.getByRole("dialog", { name: "Choose a device" }).getByText(device).click();
  await expect(page.getByRole("dialog", { name: "Choose a device" })).toBeHidden();
};

test("a scene is made for a board that counts from 0, survives a failed look-up, and runs once", async ({
  page,
  simulator,
}) => {
  const { devices, people, scenes } = simulator.world;
  const dock = devices.named("KC8-1002")!;
  // Puts the board into the company for this test, so that it can be picked in the editor.
  dock.record.customerId = people.company.customerId;

  await openAs(page, "demo", "/smart");
  await button(page, "New scene").click();
  await button(page, "Save scene").click();
  await expect(page.getByText("Give the scene a name")).toBeVisible();
  // The blanks must be gone after saving, as the later message has the quotes right against the
  // name.
  await page.getByLabel("Scene name").fill("  Evening ");
  await choice(page, "Movie").check();
  await choice(page, "Teal").check();

  await button(page, "Add").click();
  await configure(page, /^Main energy meter$/);
  await expect(page.getByText("No channels of this kind.")).toBeVisible();
  await expect(button(page, "Add action")).toBeDisabled();
  await page.getByRole("dialog").getByRole("button", { name: "Back" }).click();

  // The state is still selected after a step back to the devices; the number isn't.
  await configure(page, /^Packing line$/);
  // Output 8 has no counterpart among the analog channels, so the choice has to fall back to 1
  // there.
  await choice(page, "8").check();
  await button(page, "Analog").click();
  await expect(choice(page, "1")).toBeChecked();
  await expect(choice(page, "3")).toHaveCount(0);
  await button(page, "Output").click();
  await choice(page, "Off").check();
  await page.getByRole("dialog").getByRole("button", { name: "Back" }).click();
  await configure(page, /^Dock controller$/);
  await expect(choice(page, "Off")).toBeChecked();
  // People see output 6, but this board counts from 0, so the order that it receives further down
  // must carry index 5.
  await choice(page, "6").check();
  await expectAccessible(page);
  await button(page, "Add action").click();

  // Saving depends on this look-up of the board. When it fails, no scene may be stored, not even
  // one with a guessed number.
  simulator.trouble.requests({ path: `/api/plugins/telemetry/DEVICE/${dock.record.id}`, status: 500 });
  await button(page, "Save scene").click();
  await expect(page.getByText("Couldn't save the scene")).toBeVisible();
  expect(scenes.named("Evening")).toBeUndefined();
  simulator.trouble.clear();
  await button(page, "Save scene").click();

  // Keeps the run open for 400 ms, so the second click of the double-click comes while the first
  // is still under way.
  simulator.trouble.requests({ path: "/brand/api/scenes/", method: "POST", delay: 400 });
  await onCard(page, "Evening", "Run").dblclick();
  await expect(page.getByText("“Evening” ran — 1 action")).toBeVisible();
  expect(scenes.named("Evening")).toMatchObject({ icon: "movie", color: "teal" });
  // toMatchObject compares the length of a list too, so a second setRelay would fail here. Orders
  // named devConfig are not part of the scene and are left out.
  expect(dock.received.filter(({ method }) => method !== "devConfig")).toMatchObject([
    { method: "setRelay", params: { index: 5, value: 0 } },
  ]);
  // The way back: the stored index 5 must be shown as output 6 again.
  await edit(page, "Evening");
  await expect(page.getByText("Output 6: Off")).toBeVisible();
});

test("a scene with a wait is renamed at the second try, and nothing else in it changes", async ({
  page,
  simulator,
}) => {
  const scene = simulator.world.scenes.named("Closing time")!;
  // A deep copy, because scene is the simulator's own object, which the save changes and the last
  // line reads again.
  const before = structuredClone(scene);

  await openAs(page, "demo", "/smart");
  await edit(page, "Closing time");
  await expect(page.getByText("Wait 30 s")).toBeVisible();
  await page.getByLabel("Scene name").fill("Good night");
  // Only the first PUT fails. The typed name has to stay in the field, so the second try needs no
  // new input.
  simulator.trouble.requests({ path: "/brand/api/scenes", method: "PUT", status: 500, times: 1 });
  await button(page, "Save scene").click();
  await expect(page.getByText("Couldn't save the scene")).toBeVisible();
  await expect(page.getByLabel("Scene name")).toHaveValue("Good night");

  await button(page, "Save scene").click();
  await expect(page.getByRole("article", { name: "Good night" })).toBeVisible();
  expect(scene).toEqual({ ...before, name: "Good night" });
});

test("a scene that a colleague deletes while it is edited can be saved as a new one", async ({
  page,
  simulator,
}) => {
  const { scenes } = simulator.world;
  await openAs(page, "demo", "/smart");
  await edit(page, "Cleaning");
  await page.getByLabel("Scene name").fill("Deep clean");
  // Deleted directly in the simulator, so the open editor isn't told by any step on the page.
  scenes.all().delete(scenes.named("Cleaning")!.id);
  // Losing and regaining the network gives the app an occasion to load the scenes again. The typed
  // name must outlive that.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await button(page, "Save scene").click();
  await expect(page.getByRole("alertdialog")).toContainText("Deleted meanwhile");
  await button(page, "Cancel").click();
  await expect(page.getByLabel("Scene name")).toHaveValue("Deep clean");
  // The answer to the first try is lost, but there is only one scene in the end.
  await loseAnswer(page, simulator, "/api/scenes");
  // The first round ends with an alert, the second with the card. The look-up of the card is
  // strict and fails if two match, which would reveal a scene that was stored twice.
  for (const outcome of [page.getByRole("alert"), page.getByRole("article", { name: "Deep clean" })]) {
    await button(page, "Save scene").click();
    await button(page, "Save as new").click();
    await expect(outcome).toBeVisible();
  }
});

test("a scene that can't be deleted returns to its place", async ({ page, simulator }) => {
  await openAs(page, "demo", "/smart");
  const cards = page.getByRole("article");
  await expect(cards.nth(1)).toContainText("Cleaning");

  // The delay leaves a second in which the card is gone and the next one has moved up into its
  // place. Then the refusal brings it back.
  simulator.trouble.requests({
    path: "/brand/api/scenes",
    method: "DELETE",
    status: 500,
    delay: 1000,
    times: 1,
  });
  await onCard(page, "Cleaning", "Delete").click();
  await expect(cards.nth(1)).toContainText("Closing time");
  await expect(page.getByText("Couldn't delete the scene")).toBeVisible();
  await expect(cards.nth(1)).toContainText("Cleaning");

  await onCard(page, "Cleaning", "Delete").click();
  await expect.poll(() => simulator.world.scenes.named("Cleaning")).toBeUndefined();
  await expect(cards.nth(1)).toContainText("Closing time");
});

test("a command that the editor doesn't know is not shown as a switch", async ({ page, simulator }) => {
  const scene = simulator.world.scenes.named("Start of shift")!;
  // Keeps the other fields of the first action, so only the method and its parameters are strange
  // to the editor.
  scene.actions = [{ ...scene.actions[0], method: "reboot", params: {} }];
  await openAs(page, "demo", `/smart/scene/${scene.id}`);
  await expect(page.getByText("reboot")).toBeVisible();
  await expect(page.getByText("Output 1")).toHaveCount(0);
});
