/*
 * Runs the checks and then the two test runners, adds up what passed and failed, and exits with 1
 * if anything failed. A failing step doesn't keep later ones from running. The runners write JSON
 * reports, from which their counts are read once they have ended.
 */
import { spawnSync } from "node:child_process";
import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { installChromium, installPackages } from "./install.mjs";

installPackages();
const chromium = installChromium();
const reports = ".cache/reports";
// Otherwise a runner that dies early would be counted by the report of the previous run.
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

let passed = 0;
let failed = 0;

/**
 * The command is split at each space, so no argument may contain one.
 */
const run = (title, command, env = {}) => {
  console.log(`\n— ${title}`);
  const began = Date.now();
  const { status } = spawnSync("npx", ["--no-install", ...command.split(" ")], {
    stdio: "inherit",
    env: { ...process.env, CHROMIUM: chromium, ...env },
  });
  console.log(`  ${status === 0 ? "ok" : "FAILED"} in ${((Date.now() - began) / 1000).toFixed(1)} s`);
  return status === 0;
};

/** A check counts as one test: it passes or fails as a whole. */
const check = (title, command) => {
  if (run(title, command)) passed++;
  else failed++;
};

/** A runner that died before it wrote its report, or with nothing failed in it, is a failure too. */
const tests = (title, command, env, count) => {
  const good = run(title, command, env);
  let counts = { passed: 0, failed: 0 };
  try {
    counts = count();
  } catch {
    // Without a report, the runner's exit status decides.
  }
  passed += counts.passed;
  // Three failed tests add 3, whatever the exit status. None failed but a bad status adds 1.
  failed += counts.failed || (good ? 0 : 1);
};

const report = (name) => JSON.parse(readFileSync(`${reports}/${name}.json`, "utf8"));

check("Types", "tsc -b");
check("Lint", "oxlint --type-aware --max-warnings 0");
check("Format", "oxfmt --check");
check("Build", "vite build app --logLevel warn");
tests(
  "Client, simulator and views",
  `vitest run --reporter=default --reporter=json --outputFile.json=${reports}/vitest.json`,
  {},
  () => {
    const { numPassedTests, numFailedTests, testResults } = report("vitest");
    // A test that passed and still has failure messages failed at an earlier try.
    for (const { status, fullName, failureMessages } of testResults.flatMap((file) => file.assertionResults))
      if (status === "passed" && failureMessages.length) console.log(`  flaky: ${fullName}`);
    return { passed: numPassedTests, failed: numFailedTests };
  },
);
tests(
  "Journeys",
  "playwright test --config e2e --reporter=list,json",
  { PLAYWRIGHT_JSON_OUTPUT_NAME: `${process.cwd()}/${reports}/journeys.json` },
  () => {
    // Flaky journeys count as passed: 40 expected and 2 flaky make 42.
    const { expected, flaky, unexpected } = report("journeys").stats;
    return { passed: expected + flaky, failed: unexpected };
  },
);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
