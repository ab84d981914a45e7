/*
 * Loads the settings afresh under a chosen environment and checks which of them stay empty once a
 * real platform is named.
 */
import { readFileSync } from "node:fs";
import { expect, test, vi } from "vitest";

const settingsWith = async (environment: Record<string, string>) => {
  // The settings read the environment once, while their module is evaluated, so a cached copy
  // would ignore the variables stubbed below.
  vi.resetModules();
  for (const [name, value] of Object.entries(environment)) vi.stubEnv(name, value);
  return (await import("./settings")).settings;
};

test("beside a real platform nothing is the simulator's, whose sessions would go there", async () => {
  const settings = await settingsWith({
    VITE_PLATFORM_URL: "https://iot.example.com",
    VITE_SIMULATOR_URL: "http://simulator.example",
  });
  expect(JSON.stringify(settings)).not.toMatch(/simulator/);
  expect(settings).toMatchObject({ platformUrl: "https://iot.example.com", brandUrl: "", webUrl: "" });
});

test("the sample file names whatever a real platform leaves empty", async () => {
  const sample = readFileSync(`${import.meta.dirname}/../../../server.env.example`, "utf8");
  const names = [...sample.matchAll(/^#(VITE_\w+)=/gm)].map(([, name = ""]) => name);
  const set = Object.fromEntries(names.map((name) => [name, "https://set.example.com"]));
  // With a platform set, a simulator-only setting without its own variable becomes "", so the list
  // shows what the sample lacks.
  expect(Object.entries(await settingsWith(set)).filter(([, value]) => value === "")).toEqual([]);
});
