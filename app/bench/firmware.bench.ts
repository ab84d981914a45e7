import { randomFillSync } from "node:crypto";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { DEMO_PASSWORD, firmwareImage, startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator();
const { address, browser, close } = await openBuiltApp(simulator.url);
const folder = mkdtempSync(`${tmpdir()}/kestrin-image-`);

try {
  // Without the name of the board, so that the search goes to the end.
  writeFileSync(
    `${folder}/image.bin`,
    randomFillSync(firmwareImage("2.6.0", "other", 4 * 1024 * 1024), 2048),
  );
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}ota`);
  const usr = { name: "Switch", addresses: ["http://ks1-2001.local:80"] };
  await page.evaluate((state) => history.pushState(state, "", "/localUpdate"), {
    usr,
    key: "update",
    idx: 1,
  });
  await page.reload();
  await page.getByLabel("Password", { exact: true }).fill(DEMO_PASSWORD);
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Choose a file" }).click();
  // The first wait, and the first look at the input, load scripts of the test tool, which is no work of the app.
  await page.waitForFunction(() => true);
  await (await chooser).element().isVisible();
  await slowedDown(page);

  /** Plain selectors: a look for a text or a role would itself be a long task of the page. */
  const measure = async (what: string, begin: () => Promise<unknown>, shows: string) => {
    const longest = await longestTask(page, async () => {
      await begin();
      await page.waitForFunction((selector) => document.querySelector(selector), shows, { polling: 200 });
    });
    report(`an image of 4 MB is ${what}, the longest task`, longest, "ms", 50);
  };
  const click = (selector: string) => () =>
    page.evaluate((button) => document.querySelector<HTMLElement>(button)?.click(), selector);

  await measure("chosen", async () => (await chooser).setFiles(`${folder}/image.bin`), "[type=radio]");
  await measure("kept with its digest", click("main [data-look=text]"), "[role=radiogroup] button");
  await measure("searched for the board", click("main [type=submit]"), "[type=checkbox]");
} finally {
  rmSync(folder, { recursive: true });
  await close();
  await simulator.stop();
}
