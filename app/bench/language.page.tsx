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

export async function measure(): Promise<Times> {
  const times: Times = { drawn: [], laidOut: [] };
  await loadLocale("hi");
  await loadLocale("en");
  const root = createRoot(document.body.appendChild(document.createElement("main")));
  const draw = () => flushSync(() => root.render(<Page />));
  onLocaleChange(draw);
  draw();
  for (const locale of ["hi", "en", "hi", "en", "hi", "en", "hi", "en", "hi"]) {
    const start = performance.now();
    await loadLocale(locale);
    times.drawn.push(performance.now() - start);
    document.body.getBoundingClientRect();
    times.laidOut.push(performance.now() - start);
  }
  return times;
}
