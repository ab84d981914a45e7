import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { findChromium } from "./scripts/install.mjs";

/** A machine that others keep busy takes ten times as long. Only a test that fails waits to the end of these. */
const patient = {
  setupFiles: [`${import.meta.dirname}/vitest.setup.ts`],
  expect: { poll: { timeout: 30_000 } },
  testTimeout: 120_000,
  hookTimeout: 120_000,
  // As with the journeys, a test that passes at the second try is listed as flaky.
  retry: 1,
};

/** To start a process for each file takes longer than most of them run. */
const inNode = {
  ...patient,
  isolate: false,
  setupFiles: [`${import.meta.dirname}/vitest.node.ts`, ...patient.setupFiles],
};

export default defineConfig({
  test: {
    projects: [
      { test: { ...inNode, name: "client", root: "client", include: ["test/**/*.test.ts"] } },
      { test: { ...inNode, name: "simulator", root: "simulator", include: ["src/**/*.test.ts"] } },
      {
        extends: "app/vite.config.ts",
        test: {
          ...inNode,
          name: "app",
          root: "app",
          include: ["{build,src}/**/*.test.ts"],
          setupFiles: [...inNode.setupFiles, "test.setup.ts"],
        },
      },
      {
        extends: "app/vite.config.ts",
        // A package found late would make the page of a running test load again, and an earlier run knew fewer.
        optimizeDeps: { entries: ["src/main.tsx", "src/**/*.test.tsx"], force: true },
        test: {
          ...patient,
          name: "views",
          root: "app",
          include: ["src/**/*.test.tsx"],
          setupFiles: [...patient.setupFiles, "test.setup.ts"],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            connectTimeout: 300_000,
            provider: playwright({
              launchOptions: {
                executablePath: findChromium(),
                args: ["--no-sandbox", "--disable-background-networking"],
              },
            }),
            instances: [{ browser: "chromium", viewport: { width: 390, height: 844 } }],
          },
        },
      },
    ],
  },
});
