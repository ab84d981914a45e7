import { spawnSync } from "node:child_process";
import { existsSync, readdirSync } from "node:fs";
import { installChromium, installPackages } from "./install.mjs";

// Runs every file in */bench/ and prints one table. Each prints its rows as JSON lines: name, value, unit, aim.
installPackages();
const env = { ...process.env, CHROMIUM: installChromium() };
const only = process.argv[2] ?? "";

const files = ["client", "simulator", "app", "e2e"]
  .map((workspace) => `${workspace}/bench`)
  .filter(existsSync)
  .flatMap((folder) => readdirSync(folder).map((name) => `${folder}/${name}`))
  .filter((file) => /\.bench\.m?ts$/.test(file) && file.includes(only));

const rows = files.flatMap((file) => {
  console.log(`Running ${file}…`);
  const { stdout, stderr, status } = spawnSync("npx", ["--no-install", "tsx", file], {
    encoding: "utf8",
    env,
  });
  if (status !== 0) {
    console.error(stderr);
    process.exitCode = 1;
  }
  return stdout
    .split("\n")
    .filter((line) => line.startsWith("{"))
    .map((line) => JSON.parse(line));
});

console.table(
  rows.map(({ name, value, unit, aim = "" }) => ({ what: name, measured: `${value} ${unit}`, aim })),
);
