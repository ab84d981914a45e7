// Opens every address of the app, so new pages are included by themselves. WALK=/alarms walks only addresses that
// contain that text. SHOTS=<folder> saves screenshots, also with THEME=dark, LANGUAGE=ta and TEXT=130, which is text at
// 130 %.
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { accessibilityFaults, expect, signIn, test } from "../journey";
import { allStops, inLegs, type Stop } from "../walk/stops";
import { cutOffLabels, goWithin, scrollsSideways, setTextSize, watch } from "../walk/visit";

const { WALK = "", SHOTS, THEME, LANGUAGE, TEXT } = process.env;
const screens = { phone: { width: 360, height: 780 }, tablet: { width: 1180, height: 820 } };

test.use({ colorScheme: THEME === "dark" ? "dark" : "light" });

const legs = inLegs(
  allStops.filter(({ name }) => name.includes(WALK)),
  8,
);

const shoot = (page: Page, pattern: string, name: string) =>
  SHOTS && page.screenshot({ path: `${SHOTS}/${pattern.replaceAll(/\W+/g, "-").slice(1)}-${name}.png` });

for (const { who, stops } of legs)
  test(`${who} walks ${stops.map(({ name }) => name).join(" ")}`, async ({ page, simulator }) => {
    test.slow();
    if (TEXT) await setTextSize(page, Number(TEXT));
    const { takeFaults, atRest } = watch(page);
    const open = async (stop: Stop) => {
      await page.goto(stop.pathIn(simulator.world));
      await atRest();
    };
    if (who !== "nobody") {
      const user = simulator.world.people.byEmail(ACCOUNTS[who].email);
      if (user && LANGUAGE) user.additionalInfo["lang"] = LANGUAGE;
      await page.goto("/login");
      await signIn(page, ACCOUNTS[who].email, DEMO_PASSWORD);
      await expect(page).not.toHaveURL("/login");
      await atRest();
    }

    for (const stop of stops) {
      await open(stop);
      for (const [name, size] of Object.entries(screens)) {
        await page.setViewportSize(size);
        await atRest();
        await shoot(page, stop.name, name);
        const seen = {
          faults: takeFaults(),
          failures: await page
            .locator("[data-load-failed], [data-page-fault], [data-refused]")
            .allInnerTexts(),
          scrollsSideways: await scrollsSideways(page),
          cutOff: await cutOffLabels(page),
          accessibility: await accessibilityFaults(page),
        };
        expect
          .soft(seen, `${stop.name} on a ${name}`)
          .toEqual({ faults: [], failures: [], scrollsSideways: false, cutOff: [], accessibility: [] });
      }
    }

    // This request works, because otherwise the dialog about a failed start would cover every page.
    simulator.trouble.requests({ path: "/api/system/info" });
    // The HTML page of a proxy, whose status says nothing about the request.
    simulator.trouble.requests({ html: true, status: 404 });
    await page.setViewportSize(screens.phone);
    // A fresh start has nothing in memory, and nothing can be loaded from now on.
    await open(stops[0]!);
    for (const stop of stops) {
      if (stop !== stops[0]) {
        // A page without a failure comes in between. Otherwise the failure on the last one would count.
        await goWithin(page, "/nowhere");
        await expect(page.locator("[data-load-failed]")).toHaveCount(0);
        await goWithin(page, stop.pathIn(simulator.world));
        await atRest();
      }
      if (!stop.loadsNothing)
        await expect
          .soft(page.locator("[data-load-failed]").first(), `${stop.name} tells of it`)
          .toBeVisible();
      await expect.soft(page.locator("[data-page-fault]"), `${stop.name} doesn't crash`).toHaveCount(0);
      await shoot(page, stop.name, "failing");
    }
  });

// New accounts have no data yet, for which many servers send null. That isn't a failure on any page.
const openToAll = allStops.filter(
  ({ name, who, loadsNothing, needsSomething }) =>
    who === "demo" && !loadsNothing && !needsSomething && name.includes(WALK),
);
for (const { stops } of inLegs(openToAll, 12))
  test(`somebody new walks ${stops.map(({ name }) => name).join(" ")}`, async ({ page, simulator }) => {
    const newcomer = {
      firstName: "Nora",
      lastName: "Berg",
      email: "nora@home.example",
      phone: "+49 155 50999",
    };
    await page.request.post(`${simulator.url}/brand/api/signup`, { data: { kind: "home", ...newcomer } });
    simulator.world.people.byEmail(newcomer.email)?.passwords.push(DEMO_PASSWORD);
    simulator.trouble.nullLists();
    const { atRest } = watch(page);
    await page.goto("/login");
    await signIn(page, newcomer.email, DEMO_PASSWORD);
    await page.getByRole("button", { name: "Agree and continue" }).click();
    await atRest();

    for (const stop of stops) {
      await goWithin(page, stop.pathIn(simulator.world));
      await atRest();
      const failures = page.locator("[data-load-failed], [data-page-fault], [data-refused]");
      expect.soft(await failures.allInnerTexts(), stop.name).toEqual([]);
      await shoot(page, stop.name, "new");
    }
  });
