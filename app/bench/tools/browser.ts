import { chromium } from "playwright";

/** The Chromium that `npm run bench` found. */
export const launchBrowser = (...flags: string[]) =>
  chromium.launch({
    executablePath: process.env["CHROMIUM"],
    args: ["--no-sandbox", "--disable-background-networking", ...flags],
  });

/**
 * For measuring code that runs for the first time. Under a debugger, such as the one that drives the page, the engine
 * reads a file once more when its first error or request is made, to name the line: a quarter of a start, which no
 * phone pays. With this it notes the lines the first time, for a little more than a phone pays.
 */
export const asWithoutDebugger = "--js-flags=--no-enable-lazy-source-positions";

export const median = (values: readonly number[]) =>
  values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;

/** One row of the table that `npm run bench` prints. */
export const report = (name: string, value: number, unit: string, aim: string | number) =>
  console.log(JSON.stringify({ name, value: Number(value.toFixed(1)), unit, aim }));
