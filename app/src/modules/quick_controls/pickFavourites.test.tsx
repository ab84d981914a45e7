/*
 * Checks in a browser that clearing and saving the picker removes the offered favourites and no
 * others. The fake client reads and writes one variable, which takes the place of the server.
 */
import { memoryStorage, type OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { FavouritesStore } from "@/utils/services/brand/FavouritesStore";
import { pickFavourites } from "./pickFavourites";

test("to clear the choice leaves the favourites of another site", async () => {
  // Both are favourites, but the picker is given "here" alone, so "elsewhere" has to survive.
  let stored: unknown = {
    kestrinFavourites: ["here", "elsewhere"].map((deviceId) => ({ kind: "device", deviceId })),
  };
  const client = {
    stay: new AbortController().signal,
    get: async () => stored,
    put: async (_: string, { body }: { body: unknown }) => void (stored = body),
  } as unknown as OrvantaClient;
  const favourites = new FavouritesStore({ client, storage: memoryStorage() });
  // Must finish before the picker opens, because `pickFavourites` reads the chosen ids at once.
  await favourites.load();
  showWith({ client, favourites });
  void pickFavourites(favourites, [{ id: "here", name: "Gate", active: true }]);
  await page.getByRole("button", { name: "Clear", exact: true }).click();
  await page.getByRole("button", { name: /^Save/ }).click();
  await expect.poll(() => favourites.deviceIds).toEqual(["elsewhere"]);
});
