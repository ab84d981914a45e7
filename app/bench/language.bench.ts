/*
 * Times the loading of a catalog and the switching of languages, through functions that the page
 * module exports. The catalog is read before show subscribes to language changes, so no redraw
 * mixes into that figure; the later switches need the 200 rows of three texts.
 */
import { median, report } from "./tools/browser";
import type * as inPage from "./language.page";
import { longestTask } from "./tools/longestTask";
import { onSlowPage } from "./tools/slowPage";

await onSlowPage("language.page.tsx", async (page) => {
  const call = <Name extends keyof typeof inPage>(name: Name) =>
    page.evaluate<Awaited<ReturnType<(typeof inPage)[Name]>>>(
      `import("/page.js").then((page) => page.${name}())`,
    );

  // Loads the module beforehand, so that its own evaluation stays out of the first figure.
  await page.evaluate(`import("/page.js").then(() => {})`);
  report("reading a catalog, longest task", await longestTask(page, () => call("readCatalog")), "ms", 50);
  await call("show");
  report("first switch to Tamil, 600 texts laid out", await call("firstSwitch"), "ms", 300);
  const { drawn, laidOut } = await call("measure");
  report("language switch, 600 texts drawn", median(drawn), "ms", 100);
  report("language switch, 600 texts laid out", median(laidOut), "ms", 100);
});
