import { chromium } from "playwright";

/** The Chromium that `npm run bench` found. */
export const launchBrowser = () =>
  chromium.launch({
    executablePath: process.env["CHROMIUM"],
    args: ["--no-sandbox", "--disable-background-networking"],
  });

/** One row of the table that `npm run bench` prints. */
export const report = (name: string, value: number, unit: string, aim: string | number) =>
  console.log(JSON.stringify({ name, value: Number(value.toFixed(1)), unit, aim }));
