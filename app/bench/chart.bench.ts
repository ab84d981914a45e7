/*
 * Loads the chart page, runs its measure() there and reports drawing and following against 200 and
 * 8 ms.
 */
import { report } from "./tools/browser";
import type { Charted } from "./chart.page";
import { onSlowPage } from "./tools/slowPage";

const { drawn, followed } = await onSlowPage("chart.page.tsx", (page) =>
  page.evaluate<Charted>(`import("/page.js").then((page) => page.measure())`),
);
report("chart of 100,000 points, drawn", drawn, "ms", 200);
report("chart of 100,000 points, following the finger", followed, "ms", 8);
