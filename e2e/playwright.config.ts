import { defineConfig } from "@playwright/test";

export default defineConfig({
  testDir: "journeys",
  outputDir: "../.cache/journeys",
  // More workers don't save any time, and make journeys miss their moments.
  workers: "75%",
  // A journey that passes at the second try is listed as flaky.
  retries: 1,
  fullyParallel: true,
  // On a busy machine everything takes several times as long. Only a failing journey ever waits this long.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: "en-GB",
    hasTouch: true,
    // Drawing animations in software takes a third of a journey's time. Journeys with `moves` cover each kind of
    // animation.
    reducedMotion: "reduce",
  },
});
