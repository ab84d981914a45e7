import { patterns } from "../../app/src/utils/paths";
import { expect, openAs, test } from "../journey";
import { examples } from "../walk/examples";
import { goWithin, watch } from "../walk/visit";

/** The addresses that need no parameters, only somebody who is signed in. */
const addresses = patterns.filter((pattern) => !pattern.includes(":") && examples[pattern]?.as !== "nobody");

/** Pages that no menu offers to people who may neither control devices nor manage the company. */
const notForReaders = new Set(
  `/auditLogDetails /auditLogs /customers /tenants /users
  /company/activity /company/data /company/sites/dashboards
  /fleet/areas /fleet/areas/new /fleet/drivers /fleet/routes /fleet/routes/new
  /localUpdate /manualOverride /nfcActions /ota`.split(/\s+/),
);

test("a reader who opens an address gets its page, or reads that it isn't for them", async ({ page }) => {
  test.slow();
  // A device that is offline only answers with a timeout.
  const { atRest } = watch(page, (url) => !url.includes("/rpc/"));
  const [refusal, failure] = [page.locator("[data-refused]"), page.locator("[data-load-failed]")];
  await openAs(page, "viewer");
  for (const address of addresses) {
    await goWithin(page, address);
    if (notForReaders.has(address)) {
      await expect.soft(refusal, address).toBeVisible();
      // So that this refusal doesn't count for the next address.
      await goWithin(page, "/more");
    } else await atRest();
    await expect.soft(refusal, address).toHaveCount(0);
    await expect.soft(failure, address).toHaveCount(0);
  }
});
