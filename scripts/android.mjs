/*
 * Installs the packages, stops unless the production settings name both the platform and the brand
 * server, and then runs the generator for the Android app and passes on its exit status.
 */
import { spawnSync } from "node:child_process";
import { installPackages } from "./install.mjs";
import { listed, readSettings, unsetIn } from "./settings.mjs";

installPackages();

const settings = await readSettings("production");
const unset = unsetIn(settings);
if (unset.length) console.warn(`Not set, see server.env.example:\n${listed(unset)}\n`);
if (!settings.VITE_PLATFORM_URL || !settings.VITE_BRAND_URL) {
  console.error("A package for phones needs a real server: set VITE_PLATFORM_URL and VITE_BRAND_URL.");
  process.exit(1);
}

const { status } = spawnSync(process.execPath, ["--import", "tsx", "app/build/android/generate.ts"], {
  stdio: "inherit",
});
// The status is null if a signal ended the generator.
process.exit(status ?? 1);
