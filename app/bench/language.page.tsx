import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { S } from "@/generated/S";
import { loadLocale, onLocaleChange } from "@/utils/locale/locale";

// More texts than the longest page shows.
const rows = Array.from({ length: 200 }, (_, row) => row);
const Page = () =>
  rows.map((row) => <p key={row}>{[S.cancel, S.searchUsers(row), S.updateTo(row)].join(" ")}</p>);

interface Times {
  /** From the choice of a language that was loaded before until its texts stand in the page. */
  drawn: number[];
  /** The same until the page is laid out. */
  laidOut: number[];
}

/** From the choice of a language that has still to be fetched until a page is laid out in it. */
export async function firstSwitch(): Promise<number> {
  const start = performance.now();
  await loadLocale("ta");
  document.body.getBoundingClientRect();
  return performance.now() - start;
}

export function show(): void {
  const root = createRoot(document.body.appendChild(document.createElement("main")));
  const draw = () => flushSync(() => root.render(<Page />));
  onLocaleChange(draw);
  draw();
}

/** The largest one. */
export const readCatalog = () => loadLocale("ml");

export async function measure(): Promise<Times> {
  const times: Times = { drawn: [], laidOut: [] };
  await loadLocale("hi");
  await loadLocale("en");
  for (const locale of ["hi", "en", "hi", "en", "hi", "en", "hi", "en", "hi"]) {
    const start = performance.now();
    await loadLocale(locale);
    times.drawn.push(performance.now() - start);
    document.body.getBoundingClientRect();
    times.laidOut.push(performance.now() - start);
  }
  return times;
}
