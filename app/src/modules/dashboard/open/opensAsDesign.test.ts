/*
 * Checks when `opensAsDesign` asks its loader and how long it keeps the answer. The offline box
 * returns nothing, so an answer can come only from the query cache or from the loader that the
 * test passes in.
 */
import { expect, it, vi } from "vitest";
import { createQueryClient } from "@/core/context/queryClient";
import { forgetDesign } from "@/modules/app_view/design/useAppDesign";
import { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import { forgetWhatOpensAsDesign, opensAsDesign } from "./opensAsDesign";

const designed = { configuration: { kestrin: { kind: "custom", layouts: [] } } };
const plain = { configuration: {} };

/**
 * A new client and cache for each call, so that no answer carries over between tests.
 */
const setUp = () => {
  const box = {
    get: async () => undefined,
    setAll: async () => {},
    clear: async () => {},
  };
  return { queries: createQueryClient(), offlineCache: new OfflineCache(async () => box) };
};

type Needs = ReturnType<typeof setUp>;

it.each<[string, (needs: Needs) => unknown]>([
  ["a save", (needs) => forgetDesign(needs, needs.queries, "d")],
  ["a refresh", ({ queries }) => forgetWhatOpensAsDesign(queries)],
])("remembers its answer until %s", async (_, forget) => {
  const needs = setUp();
  expect(await opensAsDesign(needs, "d", "auto", async () => plain)).toBe(false);
  // The loader has a design by now, yet the answer stays false because the first one is
  // remembered. Once it is forgotten, the same loader gives true.
  expect(await opensAsDesign(needs, "d", "auto", async () => designed)).toBe(false);
  await forget(needs);
  expect(await opensAsDesign(needs, "d", "auto", async () => designed)).toBe(true);
});

it("does not remember a failure", async () => {
  const needs = setUp();
  // The rejection turns into false for this call only; had it been cached, the next line would get
  // false as well.
  expect(await opensAsDesign(needs, "d", "app", () => Promise.reject(new Error("down")))).toBe(false);
  expect(await opensAsDesign(needs, "d", "app", async () => designed)).toBe(true);
});

it("asks nobody where the choice decides", async () => {
  const loader = vi.fn<() => Promise<typeof plain>>();
  expect(await opensAsDesign(setUp(), "d", "own", loader)).toBe(true);
  expect(await opensAsDesign(setUp(), "d", "standard", loader)).toBe(false);
  expect(loader).not.toHaveBeenCalled();
});
