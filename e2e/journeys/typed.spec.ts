// Types into every page that has a field, goes back by mistake, and ends the app. Before leaving, people are asked, or
// the page drops what they typed. What they typed before the app ended is restored. On returning, each field is as it
// is stored, or the first screen says that it isn't saved. The same holds for the sheet in which a page creates
// something. New pages are included by themselves. WALK=/alarms walks only addresses that contain that text.
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, signIn, test } from "../journey";
import { allStops } from "../walk/stops";
import { goWithin, watch } from "../walk/visit";

const { WALK = "" } = process.env;
/** Nobody is signed in yet, or a device is being added, which can't be resumed. */
const hasNoDraft = /^\/(login|esp)/;
const stops = allStops.filter(({ name }) => name.includes(WALK) && !hasNoDraft.test(name));

const kinds = ["text", "tel", "email", "url", "time"].map((type) => `input[type=${type}]`);
const fieldsOf = (page: Page, within = "main") =>
  page
    .locator(`${within} :is(textarea, ${kinds.join(", ")}):not([readonly], :disabled)`)
    .filter({ visible: true });
const valuesIn = (page: Page, within?: string) =>
  fieldsOf(page, within).evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));

/** The sheets of earlier pages stay open under it. */
const sheet = "dialog[open]:not([data-earlier])";
const opener = (page: Page) =>
  page.getByRole("button", { name: /^(New|Add|Create|Invite|Describe)\b/, disabled: false }).first();

const secret = "hunter2";
/** A few fields stand for all: each page has one form. */
const typeInto = async (page: Page) => {
  for (const field of (await fieldsOf(page).all()).slice(0, 3)) {
    const value = await field.inputValue();
    await field.fill(/^\d\d:\d\d$/.test(value) ? "04:44" : `${value}7`);
  }
  for (const field of await page.locator("main input[type=password]").all()) await field.fill(secret);
  // Only then is a number formatted.
  await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  return valuesIn(page);
};

/** The phone ends only what isn't on the screen. */
const hide = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, "visibilityState", { configurable: true, value: "hidden" });
    document.dispatchEvent(new Event("visibilitychange"));
    Reflect.deleteProperty(document, "visibilityState");
  });

/** Drawn in software, a map takes longer than all the rest. */
const withoutMaps = (page: Page) =>
  page.addInitScript(() => {
    const { prototype } = HTMLCanvasElement;
    // oxlint-disable-next-line typescript/unbound-method -- It is called on its canvas.
    prototype.getContext = new Proxy(prototype.getContext, {
      apply: (draw, canvas, how: [string]) =>
        how[0].startsWith("webgl") ? null : (Reflect.apply(draw, canvas, how) as unknown),
    });
  });

const legs = (["demo", "admin", "system"] as const).flatMap((who) => {
  const all = stops.filter((stop) => stop.who === who);
  const count = Math.ceil(all.length / 40);
  return Array.from({ length: count }, (_, leg) => ({
    who,
    own: all.filter((_, place) => place % count === leg),
  }));
});

for (const [leg, { who, own }] of legs.entries())
  test(`what ${who} types is kept, or asked about (${leg + 1})`, async ({ page, simulator }) => {
    test.slow();
    await withoutMaps(page);
    const { atRest } = watch(page);
    await page.goto("/login");
    await signIn(page, ACCOUNTS[who].email, DEMO_PASSWORD);
    await expect(page).not.toHaveURL("/login");
    const about = page.getByRole("heading", { name: "About", level: 1 });
    const open = async (path: string) => {
      await goWithin(page, "/about", 0);
      await expect(about).toBeVisible();
      await goWithin(page, path, 1);
      // On a busy machine the former page stays for a while.
      if (path !== "/about") await expect(about).toBeHidden();
      await atRest();
    };
    const expectTyped = (typed: readonly string[], when: string) =>
      expect.soft.poll(() => valuesIn(page), { message: when, timeout: 5000 }).toEqual(typed);

    const openSheet = async (path: string) => {
      // Without its place in the history, no question comes.
      await goWithin(page, "/about");
      await open(path);
      await page.locator(sheet).evaluateAll((sheets) => {
        for (const earlier of sheets) earlier.setAttribute("data-earlier", "");
      });
      await opener(page).dispatchEvent("click");
      await atRest();
      return valuesIn(page, sheet);
    };

    const drop = page.getByRole("button", { name: "Discard changes", disabled: false }).first();
    const expectMarked = (when: string) =>
      expect.soft(drop, `${when} it is marked as not saved`).toBeInViewport({ timeout: 5000 });

    const left = new Map<string, readonly string[]>();
    const makesNew: string[] = [];
    for (const { name, pathIn } of own) {
      const path = pathIn(simulator.world);
      await open(path);
      // Some forms have two pages, and this one has been typed into on the other.
      if (await drop.isVisible()) {
        await goWithin(page, "/about");
        continue;
      }
      if ((await fieldsOf(page).count()) === 0) {
        if (await opener(page).isVisible()) makesNew.push(path);
        continue;
      }
      const stored = await valuesIn(page);
      const typed = await typeInto(page);
      await page.goBack();
      const question = page.getByRole("alertdialog");
      await expect(question.or(about)).toBeVisible();
      if (await question.isVisible()) {
        await page.keyboard.press("Escape");
        await expectTyped(typed, `${name} after Back`);
      } else {
        await open(path);
        if (await drop.isVisible()) await expectMarked(`${name} after Back`);
        else {
          await expectTyped(stored, `${name} after Back`);
          await typeInto(page);
        }
      }
      left.set(path, typed);
      // Without its place in the history, no question comes.
      await goWithin(page, "/about");
    }
    const inSheets = new Map<string, readonly string[]>();
    for (const path of makesNew) {
      if ((await openSheet(path)).length === 0) continue;
      await fieldsOf(page, sheet).first().fill("North");
      inSheets.set(path, await valuesIn(page, sheet));
    }
    if (left.size + inSheets.size === 0) return;

    await hide(page);
    await expect.poll(() => readDeviceStorage(page)).toContain("draft");
    expect(await readDeviceStorage(page)).not.toContain(secret);
    await page.goto("/about");
    await atRest();
    for (const [path, typed] of left) {
      await open(path);
      await expectTyped(typed, `${path} after the end of the app`);
      await expectMarked(`${path} after the end of the app`);
      await goWithin(page, "/about");
    }
    for (const [path, typed] of inSheets) {
      const when = `the sheet of ${path} after the end of the app`;
      expect.soft(await openSheet(path), when).toEqual(typed);
      await expectMarked(when);
    }
  });
