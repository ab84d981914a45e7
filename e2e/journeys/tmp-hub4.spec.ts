/*
 * Opens the first widget of each type in one design's layout, provided KINDS lists that type, and
 * saves a full-page picture of it; the types met and the page errors are printed at the end.
 */
import { openAs, test } from "../journey";
test("details", async ({ page, simulator }) => {
  test.setTimeout(400_000);
  page.setDefaultTimeout(5000);
  const { everyTile } = simulator.world.designs;
  const zones = (everyTile.configuration as any).kestrin.layouts[0].groups;
  const seen = new Set<string>();
  await openAs(page, "demo", `/appView/${everyTile.id}`);
  const errors: string[] = [];
  page.on("pageerror", (e) => errors.push(String(e)));
  for (const zone of zones) for (const w of zone.widgets) {
    if (seen.has(w.type)) continue;
    seen.add(w.type);
    // KINDS is a comma-separated list. A type that isn't in it is still noted in seen, so it is
    // printed without being opened.
    if (!(process.env["KINDS"] ?? "").split(",").includes(w.type)) continue;
    await page.goto(`/appView/${everyTile.id}/widget/${w.id}`);
    await page.waitForTimeout(1300);
    await page.screenshot({ path: `/tmp/hub/w-${w.type}.png`, fullPage: true });
  }
  console.log([...seen].join(" "), errors);
});
