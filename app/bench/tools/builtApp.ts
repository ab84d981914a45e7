import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { ACCOUNTS, DEMO_PASSWORD, type AccountName } from "@kestrin/simulator";
import type { Page } from "playwright";
import { build, preview } from "vite";
import { launchBrowser } from "./browser";

/** The app as it ships, but for the address of its servers, and a browser to open it in. */
export const openBuiltApp = async (simulatorUrl: string, ...browserFlags: string[]) => {
  process.env["VITE_SIMULATOR_URL"] = simulatorUrl;
  const root = `${import.meta.dirname}/../..`;
  const outDir = mkdtempSync(`${tmpdir()}/kestrin-bench-`);
  await build({ root, logLevel: "error", build: { outDir, emptyOutDir: true } });
  const server = await preview({ root, logLevel: "error", build: { outDir }, preview: { port: 0 } });
  const browser = await launchBrowser(...browserFlags);
  return {
    address: server.resolvedUrls?.local[0] ?? "",
    outDir,
    browser,
    close: async () => {
      await browser.close();
      await server.close();
      rmSync(outDir, { recursive: true });
    },
  };
};

/** What tsx wraps around functions that are sent to the page. */
export const keepNames = "globalThis.__name = (named) => named";

export const openAs = async (account: AccountName, page: Page, url: string) => {
  await page.addInitScript(keepNames);
  await page.goto(new URL("/login", url).href);
  await page.getByLabel("Email").fill(ACCOUNTS[account].email);
  await page.getByLabel("Password", { exact: true }).fill(DEMO_PASSWORD);
  await page.keyboard.press("Enter");
  await page.waitForURL(/home/);
  await page.goto(url);
};

export const openAsAdministrator = (page: Page, url: string) => openAs("admin", page, url);

/** Gives a page that has come to rest a phone's processor. */
export const slowedDown = async (page: Page) => {
  await page.waitForTimeout(2000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  return devtools;
};
