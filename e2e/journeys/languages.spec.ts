import { readFileSync } from "node:fs";
import { ACCOUNTS, DEMO_PASSWORD, type World } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, openAs, test } from "../journey";
import { cutOffLabels, scrollsSideways, watch } from "../walk/visit";

const catalog = (language: string) =>
  JSON.parse(
    readFileSync(new URL(`../../app/src/generated/messages/${language}.json`, import.meta.url), "utf8"),
  ) as Record<string, string>;
const english = catalog("en");

const speaks = (world: World, language: string) => {
  world.people.demo.demo.additionalInfo["lang"] = language;
};

/** Every visible text, and those for screen readers. */
const textsOn = (page: Page) =>
  page.evaluate(() =>
    [...document.body.querySelectorAll("*")].flatMap((element) => [
      ...[...element.childNodes].flatMap((node) => (node instanceof Text ? node.data.trim() : [])),
      ...["aria-label", "placeholder", "title"].flatMap((name) => element.getAttribute(name) ?? []),
    ]),
  );

/** Names that the demo company has given its own alarms. The app happens to have texts for them, too. */
const names = new Set(["Device offline", "Low power factor"]);

for (const language of ["hi", "kn", "ml", "ta", "te"])
  test.describe(() => {
    test.use({ locale: `${language}-IN`, viewport: { width: 360, height: 780 } });

    test(`somebody who reads only ${language} signs in and finds their way`, async ({ page, simulator }) => {
      const texts = catalog(language);
      const translated = new Set(
        Object.keys(english).flatMap((key) => (texts[key] === english[key] ? [] : english[key]!)),
      );
      for (const same of Object.values(texts)) translated.delete(same);
      const { atRest } = watch(page);
      const readsWell = async () => {
        await atRest();
        const inEnglish = (await textsOn(page)).filter((text) => translated.has(text) && !names.has(text));
        expect.soft(inEnglish, page.url()).toEqual([]);
        expect.soft(await scrollsSideways(page), page.url()).toBe(false);
        expect.soft(await cutOffLabels(page), page.url()).toEqual([]);
      };

      speaks(simulator.world, language);
      await page.goto("/login");
      await page.getByLabel(texts["email"]!).fill(ACCOUNTS.demo.email);
      await page.getByLabel(texts["password"]!, { exact: true }).fill(DEMO_PASSWORD);
      await readsWell();
      await page.keyboard.press("Enter");
      await expect(page).toHaveURL("/home");

      const automation = simulator.world.automations.named("Chill room too warm")?.id;
      for (const path of ["/devices", "/alarms", `/automations/edit/${automation}`, "/company", "/more"]) {
        await page.goto(path);
        await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
        await readsWell();
      }

      await page.goto(`/appView/${simulator.world.designs.factoryFloor.id}/edit`);
      await atRest();
      expect(await cutOffLabels(page), "the editor's tools").toEqual([]);
    });
  });

const catalogPath = /\/assets\/(ar|hi|kn|ml|ta|te|zh(?:_\w\w)?)-[\w-]+\.js(?:on)?$/;

test("a start fetches the texts of its own language, and no others", async ({ page, simulator }) => {
  const fetched = new Set<string>();
  page.on("request", (request) => {
    const [, language] = catalogPath.exec(request.url()) ?? [];
    if (language) fetched.add(language);
  });
  const { atRest } = watch(page);
  await openAs(page, "demo");
  await atRest();
  expect([...fetched]).toEqual([]);

  speaks(simulator.world, "te");
  await page.reload();
  await expect(page.locator("html")).toHaveAttribute("lang", "te");
  await atRest();
  expect([...fetched]).toEqual(["te"]);
});

test("without its texts the app starts in English, and the language comes at the next start", async ({
  page,
  simulator,
}) => {
  speaks(simulator.world, "ta");
  await page.route(catalogPath, (route) => route.abort());
  await openAs(page, "demo", "/more");
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();

  await page.unrouteAll();
  // Some engines never request a file again that failed to load.
  await page.reload();
  await page.getByLabel("Email").fill(ACCOUNTS.demo.email);
  await page.getByLabel("Password", { exact: true }).fill(DEMO_PASSWORD);
  await page.keyboard.press("Enter");
  await expect(page.getByRole("link", { name: catalog("ta")["more"]! })).toBeVisible();
});
