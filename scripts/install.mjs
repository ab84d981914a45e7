import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";

const mark = "node_modules/.installed";

/** Installs the packages unless those that the lock file names are there already. */
export const installPackages = () => {
  const lock = createHash("sha256").update(readFileSync("package-lock.json")).digest("hex");
  if (existsSync(mark) && readFileSync(mark, "utf8") === lock) return;
  console.log("Installing packages…");
  const { status } = spawnSync("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"], {
    stdio: "inherit",
  });
  if (status !== 0) process.exit(status ?? 1);
  writeFileSync(mark, lock);
};

const find = (name) => spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" }).stdout.trim();

/** Path of a Chromium for the tests. Debian gets one; elsewhere we say how. */
export const installChromium = () => {
  const found = () => find("chromium-headless-shell") || find("chromium") || find("google-chrome");
  if (found()) return found();
  if (find("apt-get") && process.getuid?.() === 0) {
    console.log("Installing Chromium…");
    const packages = ["chromium-headless-shell", "fonts-noto-core"];
    for (const args of [
      ["update", "-qq"],
      ["install", "-y", "-qq", ...packages],
    ])
      spawnSync("apt-get", args, { stdio: ["ignore", "ignore", "inherit"] });
    if (found()) return found();
  }
  console.error(
    "The tests need Chromium. Install it (Debian: apt-get install chromium-headless-shell) and run again.",
  );
  return process.exit(1);
};
