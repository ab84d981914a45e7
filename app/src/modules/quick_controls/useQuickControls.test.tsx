/*
 * Checks that merely using the hook keeps the phone's home screen in step with the favourites. The
 * favourites store and the widget service are the real ones, while the client, the backend and the
 * home screen are fakes. What the service sends to the home screen is collected in `shown`, and
 * the test polls it because the updates arrive some time after rendering.
 */
import { memoryStorage, type OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { showWith } from "@/core/context/testing";
import { FavouritesStore } from "@/utils/services/brand/FavouritesStore";
import { clientOf } from "@/utils/services/account/testing";
import { HomeWidgetService } from "@/utils/services/homeWidget/HomeWidgetService";
import type { WidgetContent } from "@/utils/services/homeWidget/widgetContent";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { useQuickControls } from "./useQuickControls";

// Only a phone has a home screen, so no journey in a browser reaches it.

const devices = [
  { id: "1", name: "Boiler pump", online: true },
  { id: "2", name: "Gate", online: false },
  { id: "3", name: "Yard light", online: true },
];

/**
 * The hook needs a component to run its effects in, but nothing to draw.
 */
const Page = () => (useQuickControls(), null);

test("the home screen gets the page's favourites, in their order, and again after each change", async () => {
  // "3" stands before "2", against the order of the device list, so a result in list order would
  // fail.
  let stored: unknown = { kestrinFavourites: ["3", "2"].map((deviceId) => ({ kind: "device", deviceId })) };
  const client = {
    stay: new AbortController().signal,
    get: async () => stored,
    put: async (_: string, { body }: { body: unknown }) => void (stored = body),
  } as unknown as OrvantaClient;
  const favourites = new FavouritesStore({ client, storage: memoryStorage() });

  // Two separate callbacks fill this object, so it can be half complete for a moment; polling for
  // the whole object covers that.
  const shown: { widget?: string[]; summary?: string; shortcuts?: string[] } = {};
  const homeWidget = new HomeWidgetService({
    client: clientOf(),
    homeScreen: {
      isSupported: true,
      // The content arrives as JSON text, so it is parsed back before the names are compared.
      async showWidget(text) {
        const content = JSON.parse(text) as WidgetContent;
        Object.assign(shown, {
          widget: content.favourites.map(({ name }) => name),
          summary: content.summary,
        });
      },
      setShortcuts: async (shortcuts) => void (shown.shortcuts = shortcuts.map(({ id }) => id)),
      onShortcut: async () => undefined,
    },
    logger: new OvLogger(),
    favourites,
    // So every name on the home screen is one that the page has handed over.
    fetchDevices: () => Promise.reject(new Error("offline")),
    openDevice: () => undefined,
  });

  const backend = { get: async () => ({ devices, total: devices.length }) };
  showWith({ client, backend, favourites, homeWidget }, <Page />);
  // Ids 3 and 2 are "Yard light" and "Gate". Only the gate is offline, which gives "1 offline".
  await expect
    .poll(() => shown)
    .toEqual({
      widget: ["Yard light", "Gate"],
      summary: "1 offline",
      shortcuts: ["3", "2"],
    });

  // This swaps the gate for the boiler pump and puts it first. Both devices are online now, so the
  // summary has nothing to count.
  await favourites.setDevices(["1", "3"]);
  await expect
    .poll(() => shown)
    .toEqual({
      widget: ["Boiler pump", "Yard light"],
      summary: "",
      shortcuts: ["1", "3"],
    });
});
