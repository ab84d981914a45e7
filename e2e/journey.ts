import { execFileSync } from "node:child_process";
import {
  type AccountName,
  ACCOUNTS,
  DEMO_PASSWORD,
  type RunningSimulator,
  startSimulator,
} from "@kestrin/simulator";
import { test as base, chromium, expect, type Locator, type Page } from "@playwright/test";
import { type Plugin, preview } from "vite";
import { notFramed } from "../app/build/contentPolicy";
import { forwardPlugin } from "../app/build/forward";
import { readDeviceStorage } from "./deviceStorage";

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole("button", { name, exact: true });

export const press = (within: Page | Locator, name: string | RegExp) => button(within, name).click();

/** Where the built app looks for its servers unless the build says otherwise. */
const simulatorAddress = "localhost:4600";

const browserPath = () =>
  process.env["CHROMIUM"] ??
  execFileSync("sh", ["-c", "command -v chromium-headless-shell || command -v chromium"], {
    encoding: "utf8",
  }).trim();

export const launchBrowser = (world: RunningSimulator, ...args: string[]) =>
  chromium.launch({
    executablePath: browserPath(),
    args: [
      "--no-sandbox",
      "--disable-background-networking",
      // Under a debugger, the first error made in a file would have all of that file parsed again. No page lives long
      // enough to win back what it costs to optimise its code.
      "--js-flags=--no-enable-lazy-source-positions --no-opt --no-maglev",
      `--host-resolver-rules=MAP ${simulatorAddress} 127.0.0.1:${world.port}`,
      ...args,
    ],
  });

/** The phone has the app's files at hand, so none is compressed or requested twice. */
const atHand: Plugin = {
  name: "at-hand",
  configurePreviewServer: ({ middlewares }) =>
    void middlewares.use((request, reply, next) => {
      if (request.url?.startsWith("/assets/")) {
        delete request.headers["accept-encoding"];
        reply.setHeader("Cache-Control", "max-age=86400, immutable");
      }
      next();
    }),
};

/**
 * Each worker has its own simulator, server of the built app and browser. The browser and the forwarder find that
 * simulator at its usual address, so the app runs as it ships.
 */
export const test = base.extend<{ simulator: RunningSimulator }, { world: RunningSimulator; app: string }>({
  world: [
    async ({}, use) => {
      const world = await startSimulator();
      await use(world);
      await world.stop();
    },
    { scope: "worker" },
  ],
  app: [
    async ({ world }, use) => {
      const simulator = `http://127.0.0.1:${world.port}`;
      const server = await preview({
        root: `${import.meta.dirname}/../app`,
        configFile: false,
        logLevel: "silent",
        build: { outDir: process.env["APP_BUILD"] ?? "dist" },
        preview: { port: 0, host: "127.0.0.1" },
        plugins: [
          forwardPlugin({ hosts: { [simulatorAddress]: simulator }, devices: simulator }),
          notFramed(),
          atHand,
        ],
      });
      const address = server.httpServer.address();
      await use(`http://localhost:${typeof address === "object" ? address?.port : ""}`);
      await server.close();
    },
    { scope: "worker" },
  ],
  browser: [
    async ({ world }, use) => {
      const browser = await launchBrowser(world);
      await use(browser);
      await browser.close();
    },
    { scope: "worker" },
  ],
  baseURL: async ({ app }, use) => use(app),
  /** Resets the simulator before every test, also before those that don't use it. */
  simulator: [
    async ({ world }, use) => {
      world.reset();
      await use(world);
    },
    { auto: true },
  ],
});

export { expect };

/** For `test.use`: turns animations on, as on most phones. */
export const moves = { reducedMotion: "no-preference" } as const;

export const signIn = async (page: Page, email: string, password: string) => {
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.getByRole("button", { name: "Log in" }).click();
};

/** With the link of a mail, in another tab, as a mail program opens it. */
export const choosePassword = async (page: Page, link = "", password: string) => {
  const tab = await page.context().newPage();
  await tab.goto(link);
  await tab.getByLabel("New password").fill(password);
  await tab.getByRole("button", { name: "Save" }).click();
  await expect(tab.getByText("Your password is set.")).toBeVisible();
  await tab.close();
};

/** Opens a page of the app as somebody who has just signed in. */
export const openAs = async (page: Page, who: AccountName, path = "/home") => {
  await page.goto(path);
  await signIn(page, ACCOUNTS[who].email, DEMO_PASSWORD);
  await expect(page).toHaveURL(path);
};

/** Makes the tablet a wall display. The next page opened is the wall's. */
export const hangOnWall = async (page: Page, who: AccountName = "demo") => {
  await openAs(page, who, "/settings/wallDisplay");
  await page.getByRole("switch", { name: "Wall display mode" }).check();
  await expect.poll(() => readDeviceStorage(page)).toMatch(/wallMode\W+true/);
};

/** Returns to the app after a while. After a moment, it wouldn't load anything again. */
export const comeBack = (page: Page, after = 60_000) =>
  page.evaluate((after) => {
    const { now } = Date;
    Date.now = () => now() + after;
    document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  }, after);

/**
 * Waits until the phone has stored how a device answers in the local network. From then on it works without the cloud.
 */
export const learned = (page: Page, deviceId: string) =>
  expect.poll(() => readDeviceStorage(page)).toMatch(new RegExp(`${deviceId}[^{]*{[^}]*token`));

/** The next change at an address with this end is carried out, but its answer is lost. */
export const loseAnswer = (page: Page, simulator: RunningSimulator, end: string) => {
  let isLost = false;
  return page.route(
    (url) => url.href.endsWith(end),
    async (route) => {
      if (isLost || route.request().method() === "GET") return route.fallback();
      isLost = true;
      const [path] = /(\/brand)?\/api\/.*/.exec(route.request().url())!;
      await route.fetch({ url: simulator.url + path });
      return route.abort();
    },
  );
};

/** Holds an answer back until the test lets it through. */
export const gate = () => {
  let open!: () => void;
  const opened = new Promise<void>((resolve) => (open = resolve));
  return { open, opened };
};

export { accessibilityFaults, expectAccessible } from "./accessibility";
