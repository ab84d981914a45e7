import { expect, test } from "vitest";
import type { Shortcut } from "@/platform/homeScreen";
import { OvLogger } from "../logger/OvLogger";
import { HomeWidgetService } from "./HomeWidgetService";
import { widgetContent, type WidgetContent, type WidgetDevice } from "./widgetContent";

const device = (id: string, more: Partial<WidgetDevice> = {}): WidgetDevice => ({
  id,
  name: `Pump ${id}`,
  active: true,
  ...more,
});

test.each([
  [[], "Tap to choose your favourites"],
  [[device("1", { on: false }), device("2", { active: false })], "1 offline"],
  [[device("1", { on: false })], "All off"],
  [[device("1", { on: false }), device("2", { on: true })], ""],
  [[device("1")], ""],
])("%o are summed up as '%s'", (devices, summary) => {
  expect(widgetContent(devices).summary).toBe(summary);
});

test("favourites show at once, also offline, and leave the home screen with the account", async () => {
  let shortcuts: readonly Shortcut[] = [];
  let widget: WidgetContent | undefined;
  const ids = ["5", "1", "2", "3", "4"];
  const service = new HomeWidgetService({
    homeScreen: {
      isSupported: true,
      showWidget: async (content) => void (widget = JSON.parse(content) as WidgetContent),
      setShortcuts: async (now) => void (shortcuts = now),
      onShortcut: async () => undefined,
    },
    logger: new OvLogger(),
    favouriteIds: async () => ids,
    fetchDevices: () => Promise.reject(new Error("offline")),
    openDevice: () => undefined,
  });

  await service.updateFavorites(ids.map((id) => device(id)));
  expect(shortcuts.map(({ label }) => label)).toEqual(["Pump 5", "Pump 1", "Pump 2", "Pump 3"]);
  expect(widget?.favourites.map(({ id }) => id)).toEqual(["5", "1", "2", "3"]);

  await service.clear();
  expect(shortcuts).toEqual([]);
  expect(widget?.favourites).toEqual([]);
});
