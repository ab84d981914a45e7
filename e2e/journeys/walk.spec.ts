// Opens every address of the app, so a new page joins by itself.
// WALK=/alarms walks only addresses that hold that text. SHOTS=<folder> saves what was seen, also with THEME=dark
// and LANGUAGE=ta.
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { pathTo, patterns, type Pattern } from "../../app/src/utils/paths";
import { accessibilityFaults, expect, signIn, test } from "../journey";
import { examples, type Example } from "../walk/examples";
import { scrollsSideways, watch } from "../walk/visit";

const { WALK = "", SHOTS, THEME, LANGUAGE } = process.env;
const screens = { phone: { width: 360, height: 780 }, tablet: { width: 1180, height: 820 } };

test.use({ colorScheme: THEME === "dark" ? "dark" : "light", reducedMotion: "reduce" });

// One sign-in serves several pages.
const walkers = Object.entries(
  patterns
    .filter((pattern) => pattern.includes(WALK))
    .reduce<Record<string, Pattern[]>>((all, pattern) => {
      (all[examples[pattern]?.as ?? "demo"] ??= []).push(pattern);
      return all;
    }, {}),
) as [NonNullable<Example["as"]>, Pattern[]][];
const legLength = 8;
const legs = walkers.flatMap(([who, all]) =>
  Array.from({ length: Math.ceil(all.length / legLength) }, (_, leg) => ({
    who,
    stops: all.slice(leg * legLength, (leg + 1) * legLength),
  })),
);

const shoot = (page: Page, pattern: string, name: string) =>
  SHOTS && page.screenshot({ path: `${SHOTS}/${pattern.replaceAll(/\W+/g, "-").slice(1)}-${name}.png` });

for (const { who, stops } of legs)
  test(`${who} walks ${stops.join(" ")}`, async ({ page, simulator }) => {
    test.slow();
    const { takeFaults, atRest } = watch(page);
    const open = async (pattern: Pattern) => {
      await page.goto(pathTo(pattern, (examples[pattern]?.values?.(simulator.world) ?? {}) as never));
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

    const built: Pattern[] = [];
    for (const pattern of stops) {
      await open(pattern);
      if (await page.locator("[data-not-built]").count()) continue;
      built.push(pattern);
      for (const [name, size] of Object.entries(screens)) {
        await page.setViewportSize(size);
        await atRest();
        await shoot(page, pattern, name);
        const seen = {
          faults: takeFaults(),
          failures: await page
            .locator("[data-load-failed], [data-page-fault], [data-refused]")
            .allInnerTexts(),
          scrollsSideways: await scrollsSideways(page),
          accessibility: await accessibilityFaults(page),
        };
        expect
          .soft(seen, `${pattern} on a ${name}`)
          .toEqual({ faults: [], failures: [], scrollsSideways: false, accessibility: [] });
      }
    }

    // Spared, or the dialog about a start that failed would cover every page.
    simulator.trouble.requests({ path: "/api/system/info" });
    simulator.trouble.requests({ status: 500 });
    await page.setViewportSize(screens.phone);
    for (const pattern of built) {
      await open(pattern);
      if (!examples[pattern]?.loadsNothing)
        await expect.soft(page.locator("[data-load-failed]").first(), `${pattern} tells of it`).toBeVisible();
      await expect.soft(page.locator("[data-page-fault]"), `${pattern} doesn't crash`).toHaveCount(0);
      await shoot(page, pattern, "failing");
    }
  });
