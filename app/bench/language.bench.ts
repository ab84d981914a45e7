import { report } from "./browser";
import type { measure } from "./language.page";
import { onSlowPage } from "./slowPage";

const { drawn, laidOut } = await onSlowPage("language.page.tsx", (page) =>
  page.evaluate<Awaited<ReturnType<typeof measure>>>(`import("/page.js").then((page) => page.measure())`),
);
const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
report("language switch, 600 texts drawn", median(drawn), "ms", 100);
report("language switch, 600 texts laid out", median(laidOut), "ms", 100);
