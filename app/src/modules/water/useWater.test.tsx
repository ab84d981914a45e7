/*
 * Checks that `useWater` keeps showing the old list until a new tank has its first reading. The
 * fake client holds back the garden's reading until `answer` is called, so the test can look at
 * the page in between.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { fillOf } from "./live/Readings";
import { useWater } from "./useWater";

test("the tanks stay on the page while a new one is read for the first time", async () => {
  // Only labels are stored, so both tanks take the default distances: a reading of 850 gives (1500
  // - 850) / (1500 - 200), or 50 percent.
  const tanks: Record<string, object> = { "roof:0": { label: "Roof" } };
  let answer!: () => void;
  const answered = new Promise<void>((resolve) => (answer = resolve));
  const client = {
    get: async () => ({ kestrinWaterTanks: tanks }),
    stay: new AbortController().signal,
    getAttributeService: () => ({
      async getLatestTimeseries({ id }: { id: string }, [key]: string[]) {
        if (id === "garden") await answered;
        return [{ key, ts: 1, value: 850 }];
      },
    }),
  };
  const state = createStore(() => ({}));
  const services = {
    client,
    login: { state },
    entitlements: { current: state },
  };

  function Tanks() {
    const { load, readings } = useWater();
    const line = load.data?.map(
      (tank) => tank.kind === "tank" && `${tank.label} ${fillOf(tank, readings)?.levelPct}`,
    );
    return <button onClick={() => void load.reload()}>{line?.join(", ") ?? "Loading"}</button>;
  }
  showWith(services, <Tanks />);
  const line = page.getByRole("button");
  await expect.element(line).toHaveTextContent(/^Roof 50$/);
  // Changes the very object that `client.get` hands out, so the next load finds the second tank.
  tanks["garden:0"] = { label: "Garden" };
  await line.click();
  // Gives the reload time to run; without it the check below could pass before anything was
  // loaded.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await expect.element(line).toHaveTextContent(/^Roof 50$/);
  answer();
  await expect.element(line).toHaveTextContent("Garden 50, Roof 50");
});
