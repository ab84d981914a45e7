import { patterns } from "../../app/src/utils/paths";
import { expect, openAs, test } from "../journey";
import { examples } from "../walk/examples";
import { goWithin, watch } from "../walk/visit";

/** The addresses that need no more than themselves, and somebody who is signed in. */
const addresses = patterns.filter((pattern) => !pattern.includes(":") && examples[pattern]?.as !== "nobody");

/** What the menus don't offer a reader, who may neither control devices nor run the company. */
const notForReaders = `
  /auditLogDetails /auditLogs /customers /tenants /users
  /company/activity /company/data /company/sites/dashboards
  /fleet/areas /fleet/areas/new /fleet/drivers /fleet/routes /fleet/routes/new
  /localUpdate /manualOverride /nfcActions /ota /panels`;

test("a reader who opens an address gets its page, or reads that it isn't for them", async ({ page }) => {
  test.slow();
  // A device that is away takes its time to say nothing.
  const { atRest } = watch(page, (url) => !url.includes("/rpc/"));
  await openAs(page, "viewer");
  const refused: string[] = [];
  for (const address of addresses) {
    await goWithin(page, address);
    await atRest();
    if (await page.locator("[data-refused]").count()) refused.push(address);
    await expect.soft(page.locator("[data-load-failed]"), address).toHaveCount(0);
  }
  expect(refused.toSorted()).toEqual(notForReaders.trim().split(/\s+/).toSorted());
});
