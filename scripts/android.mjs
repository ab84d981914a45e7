import { spawnSync } from "node:child_process";
import { installPackages } from "./install.mjs";

installPackages();
const { status } = spawnSync(process.execPath, ["--import", "tsx", "app/build/android/generate.ts"], {
  stdio: "inherit",
});
process.exit(status ?? 1);
