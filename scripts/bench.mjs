import { spawnSync } from "node:child_process";
import { existsSync, readdirSync } from "node:fs";
import { installChromium, installPackages } from "./install.mjs";

// Runs every file in */bench/ and prints one table. Each prints its rows as JSON lines: name, value, unit, aim.
// `npm run bench <text>` runs only the files whose path holds that text, and the yardstick.
installPackages();
const env = { ...process.env, CHROMIUM: installChromium() };
const only = process.argv[2] ?? "";

const files = ["client", "simulator", "app", "e2e"]
  .map((workspace) => `${workspace}/bench`)
  .filter(existsSync)
  .flatMap((folder) => readdirSync(folder).map((name) => `${folder}/${name}`))
  .filter((file) => /\.bench\.m?ts$/.test(file) && (file.includes(only) || file.includes("yardstick")));

const rows = files.flatMap((file) => {
  console.log(`Running ${file}…`);
  const { stdout, status } = spawnSync("npx", ["--no-install", "tsx", file], {
    encoding: "utf8",
    env,
    stdio: ["ignore", "pipe", "inherit"],
  });
  if (status !== 0) process.exitCode = 1;
  return stdout
    .split("\n")
    .filter((line) => line.startsWith("{"))
    .map((line) => JSON.parse(line));
});

/** A number is the most that will do. A text says which way it counts: "under 8 ms", "at least 58". */
const misses = (value, aim) => {
  // What couldn't be measured arrives as null, which is under every limit.
  if (!Number.isFinite(value)) return true;
  if (typeof aim === "number") return value > aim;
  const [, way, figure = ""] = /^(under|at least) ([\d,.]+)/.exec(aim) ?? [];
  const limit = Number(figure.replaceAll(",", ""));
  return way === "under" ? value >= limit : way === "at least" && value < limit;
};

console.table(
  rows.map(({ name, value, unit, aim = "" }) => ({
    what: name,
    measured: `${value ?? "no number of"} ${unit}`,
    aim,
    "": misses(value, aim) ? "MISSED" : "",
  })),
);
