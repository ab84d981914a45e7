/*
 * Checks `MarketplaceApi.install` with a fake backend that records the paths posted to.
 */
import { expect, test } from "vitest";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { MarketplaceApi, readTemplate } from "./MarketplaceApi";

test("an id can't change the path of its install, and a silent reply installed the template's kind", async () => {
  const paths: string[] = [];
  const backend = { post: async (path: string) => void paths.push(path) } as unknown as KestrinBackend;
  const template = readTemplate({ id: "../a?b", kind: "scene" });
  // The fake `post` resolves to undefined, so "scene" can only come from the template.
  expect(await MarketplaceApi.install(backend, template, { deviceId: "d", name: "", description: "" })).toBe(
    "scene",
  );
  // With the slash encoded, the dots can't climb out of `/api/templates/`.
  expect(paths).toEqual(["/api/templates/..%2Fa%3Fb/install"]);
});
