import { spawnSync } from "node:child_process";
import { existsSync, readdirSync } from "node:fs";
import { parseArgs } from "node:util";
import { installChromium, installPackages } from "./install.mjs";

// Runs every file in */bench/ and prints one table. Each file prints its rows as JSON lines: name, value, unit, aim.
// `npm run bench <text>` runs only the files whose path contains that text. With `-- --with <path>` they alternate with
// another checkout, and the medians of three rounds are shown side by side.
const { values, positionals } = parseArgs({ options: { with: { type: "string" } }, allowPositionals: true });
const [only = ""] = positionals;
const checkouts = values.with ? [".", values.with] : ["."];
const rounds = values.with ? 3 : 1;
installPackages();
const env = { ...process.env, CHROMIUM: installChromium() };

const yardstick = "app/bench/yardstick.bench.ts";
/** The yardstick's time in milliseconds on the machine where the aims were set. */
const usual = 160;

const files = ["client", "simulator", "app", "e2e"]
  .map((workspace) => `${workspace}/bench`)
  .filter(existsSync)
  .flatMap((folder) => readdirSync(folder).map((name) => `${folder}/${name}`))
  .filter((file) => /\.bench\.m?ts$/.test(file) && file.includes(only) && file !== yardstick);

const run = (file, cwd = ".") => {
  const { stdout, status } = spawnSync("npx", ["--no-install", "tsx", file], {
    cwd,
    encoding: "utf8",
    env,
    stdio: ["ignore", "pipe", "inherit"],
  });
  if (status !== 0) process.exitCode = 1;
  return stdout
    .split("\n")
    .filter((line) => line.startsWith("{"))
    .map((line) => JSON.parse(line));
};

const median = (numbers) => numbers.toSorted((a, b) => a - b)[numbers.length >> 1];

const rows = new Map();
const yardsticks = [];
for (const file of files)
  for (let round = 0; round < rounds; round++)
    for (const checkout of checkouts.filter((path) => existsSync(`${path}/${file}`))) {
      console.log(`Running ${file}${values.with ? ` in ${checkout}` : ""}…`);
      // Right before each file, because the load on the machine changes.
      const [{ value: now }] = run(yardstick);
      yardsticks.push(now);
      for (const { name, value, unit, aim = "" } of run(file, checkout)) {
        if (checkout === "." && !rows.has(name))
          rows.set(name, { unit, aim, measured: checkouts.map(() => []) });
        const figure = unit === "ms" && value !== null ? (value * usual) / now : value;
        rows.get(name)?.measured[checkouts.indexOf(checkout)].push(figure);
      }
    }

/** A number is the upper limit. A text names its direction: "under 8 ms", "at least 58". */
const misses = (value, aim) => {
  // A value that couldn't be measured arrives as null, which is under every limit.
  if (!Number.isFinite(value)) return true;
  if (typeof aim === "number") return value > aim;
  const [, way, figure = ""] = /^(under|at least) ([\d,.]+)/.exec(aim) ?? [];
  const limit = Number(figure.replaceAll(",", ""));
  return way === "under" ? value >= limit : way === "at least" && value < limit;
};

const shown = (value, unit) =>
  `${Number.isFinite(value) ? Number(value.toFixed(1)) : "no number of"} ${unit}`;

console.table(
  [...rows].map(([name, { unit, aim, measured }]) => {
    const [here, there] = measured.map(median);
    return {
      what: name,
      measured: shown(here, unit),
      ...(there !== undefined && { [values.with]: shown(there, unit) }),
      aim,
      "": misses(here, aim) ? "MISSED" : "",
    };
  }),
);
console.log(
  `Times are as on a machine whose yardstick takes ${usual} ms. Here it takes ${median(yardsticks)} ms.`,
);
