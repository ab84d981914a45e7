import { launchBrowser, median, report } from "./tools/browser";

// One piece of work that never changes and holds nothing of the app. By how long it takes, `npm run bench` scales all
// other times, so that they compare between machines.

/** Runs in the page: script, style and layout in about the mix of a list that is drawn. */
const work = () => {
  const began = performance.now();
  const rows = Array.from({ length: 20_000 }, (_, index) => ({
    name: `Row ${(index * 7919) % 20_011}`,
    index,
  }));
  const sorted = (JSON.parse(JSON.stringify(rows)) as typeof rows).toSorted((a, b) =>
    a.name < b.name ? -1 : 1,
  );
  document.body.innerHTML = sorted
    .slice(0, 500)
    .map(({ name, index }) => `<p style="display: flex; gap: 8px"><b>${name}</b><span>${index}</span></p>`)
    .join("");
  document.body.getBoundingClientRect();
  return performance.now() - began;
};

const browser = await launchBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const times: number[] = [];
  for (let run = 0; run < 15; run++) times.push(await page.evaluate(work));
  report("yardstick: a fixed piece of work", median(times), "ms", "");
} finally {
  await browser.close();
}
