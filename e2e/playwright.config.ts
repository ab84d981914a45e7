import { defineConfig } from "@playwright/test";

export default defineConfig({
  testDir: "journeys",
  outputDir: "../.cache/journeys",
  // More of them at once take no less time in all, and are late for what is timed.
  workers: "75%",
  // A journey that passes at the second try is listed as flaky.
  retries: 1,
  fullyParallel: true,
  // A machine that others keep busy takes several times as long. Only a journey that fails waits to the end of these.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: "en-GB",
    hasTouch: true,
    // Motion drawn in software is a third of a journey's time. Those that `moves` marks go through each kind of it.
    reducedMotion: "reduce",
  },
});
