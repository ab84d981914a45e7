import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";

const packagesIn = (lockFile) => JSON.parse(readFileSync(lockFile, "utf8")).packages;

/** npm records what it has installed, whoever ran it. Optional packages depend on the machine. */
const isInstalled = () => {
  const note = "node_modules/.package-lock.json";
  if (!existsSync(note)) return false;
  const present = packagesIn(note);
  return Object.entries(packagesIn("package-lock.json")).every(
    ([path, { version, optional }]) =>
      !path.includes("node_modules/") || optional || present[path]?.version === version,
  );
};

const npm = (args, options) => spawnSync("npm", [...args, "--loglevel=error"], options);

/** Why the registry can't be reached. Any answer will do: many know no ping. */
const whyOffline = () => {
  const ping = ["ping", "--fetch-retries=0", "--fetch-timeout=10000"];
  const { status, stderr } = npm(ping, { encoding: "utf8" });
  if (status === 0 || /code E\d{3}\b/.test(stderr)) return undefined;
  return /reason: (.+)/.exec(stderr)?.[1] ?? stderr.trim();
};

/** Installs the packages unless those that the lock file names are there already. */
export const installPackages = () => {
  if (isInstalled()) return;
  console.log("Installing packages…");
  // npm would go on trying for minutes. What an earlier installation left in its cache may do.
  const offline = whyOffline();
  const { status } = npm(["ci", "--no-audit", "--no-fund", ...(offline ? ["--offline"] : [])], {
    stdio: offline ? "ignore" : "inherit",
  });
  if (status === 0) return;
  if (offline) console.error(`The packages can't be installed without a network: ${offline}`);
  process.exit(status ?? 1);
};

const find = (name) => spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" }).stdout.trim();

export const findChromium = () =>
  find("chromium-headless-shell") || find("chromium") || find("google-chrome");

/** Path of a Chromium for the tests. Debian gets one; elsewhere we say how. */
export const installChromium = () => {
  if (findChromium()) return findChromium();
  if (find("apt-get") && process.getuid?.() === 0) {
    console.log("Installing Chromium…");
    const packages = ["chromium-headless-shell", "fonts-noto-core"];
    for (const args of [
      ["update", "-qq"],
      ["install", "-y", "-qq", ...packages],
    ])
      spawnSync("apt-get", args, { stdio: ["ignore", "ignore", "inherit"] });
    if (findChromium()) return findChromium();
  }
  console.error(
    "The tests need Chromium. Install it (Debian: apt-get install chromium-headless-shell) and run again.",
  );
  return process.exit(1);
};
