/*
 * Tests what the home screen shows of the favourites and, above all, what survives when answers
 * fail, come late or belong to a site that was left. `start` builds the service around a plain
 * `phone` object, which records what was shown and supplies the chosen ids. The tests control only
 * how the devices are fetched and when that answer arrives.
 */
import { expect, test } from "vitest";
import type { Shortcut } from "@/platform/homeScreen";
import { clientOf } from "../account/testing";
import { OvLogger } from "../logger/OvLogger";
import { HomeWidgetService } from "./HomeWidgetService";
import { widgetContent, type WidgetContent, type WidgetDevice } from "./widgetContent";

const device = (id: string, more: Partial<WidgetDevice> = {}): WidgetDevice => ({
  id,
  name: `Pump ${id}`,
  active: true,
  ...more,
});

// An offline device is counted before "All off" is considered. A device without `on` has no state
// to sum up, so the summary stays empty.
test.each([
  [[], "Tap to choose your favourites"],
  [[device("1", { on: false }), device("2", { active: false })], "1 offline"],
  [[device("1", { on: false })], "All off"],
  [[device("1", { on: false }), device("2", { on: true })], ""],
  [[device("1")], ""],
])("%o are summed up as '%s'", (devices, summary) => {
  expect(widgetContent(devices).summary).toBe(summary);
});

test("the widget tells when it was so", () => {
  // Months count from zero, so 2 is March.
  const then = new Date(2025, 2, 5, 14, 30).getTime();
  expect(widgetContent([device("1", { on: false })], then).summary).toBe("All off · Mar 5 14:30");
});

test("what doesn't answer is neither on nor off", () =>
  expect(
    widgetContent([device("1", { on: true }), device("2", { on: true, active: false }), device("3")])
      .favourites,
  ).toMatchObject([
    { on: true, state: "On" },
    { on: false, state: "Offline" },
    { on: false, state: "" },
  ]));

const heldBack = () => {
  // The promise runs its function at once, so `resolve` is set before it is returned.
  let resolve!: (devices: WidgetDevice[]) => void;
  const promise = new Promise<WidgetDevice[]>((given) => (resolve = given));
  return { promise, resolve };
};

const start = (fetchDevices: () => Promise<WidgetDevice[]>) => {
  // `widget` starts undefined, which tells "never shown" from the empty list after `clear`.
  const phone = {
    ids: ["5", "1", "2", "3", "4"],
    shortcuts: [] as readonly Shortcut[],
    widget: undefined as string[] | undefined,
  };
  const needs = {
    client: clientOf(),
    homeScreen: {
      isSupported: true,
      showWidget: async (content: string) =>
        void (phone.widget = (JSON.parse(content) as WidgetContent).favourites.map(({ id }) => id)),
      setShortcuts: async (now: readonly Shortcut[]) => void (phone.shortcuts = now),
      onShortcut: async () => undefined,
    },
    logger: new OvLogger(),
    favourites: {
      load: async () => [],
      refresh: async () => true,
      // A getter, because the service reads the ids before and after the fetch, and a test changes
      // them in between.
      get deviceIds() {
        return phone.ids;
      },
    },
    fetchDevices,
    openDevice: () => undefined,
  };
  const service = new HomeWidgetService(needs);
  // `needs` is returned too, as the service reads the client from it anew at each refresh.
  return { needs, phone, service };
};

test("favourites show at once, also offline, and leave the home screen with the account", async () => {
  const { phone, service } = start(() => Promise.reject(new Error("offline")));
  await service.updateFavorites(phone.ids.map((id) => device(id)));
  // Five favourites are chosen and four fit, in the order of the ids.
  expect(phone.shortcuts.map(({ label }) => label)).toEqual(["Pump 5", "Pump 1", "Pump 2", "Pump 3"]);
  expect(phone.widget).toEqual(["5", "1", "2", "3"]);

  await service.clear();
  expect(phone).toMatchObject({ shortcuts: [], widget: [] });
});

test("after a start without the cloud, the home screen keeps what it shows", async () => {
  const { phone, service } = start(() => Promise.reject(new Error("offline")));
  await service.refresh();
  // With nothing known and no answer, the service returns before it shows anything. An empty list
  // here would have wiped the widget of an earlier run.
  expect(phone.widget).toBeUndefined();
});

test("a device that was deleted leaves the home screen", async () => {
  const { phone, service } = start(async () => [device("5")]);
  await service.updateFavorites([device("5"), device("1")]);
  // Device 1 was known, but it was asked for and is missing in the answer, so it is dropped.
  expect(phone.widget).toEqual(["5"]);
});

test("a choice that is made while the devices are being read is not lost", async () => {
  const answer = heldBack();
  const { phone, service } = start(() => {
    // The choice changes after the service has noted which ids it asks for. Device 6 was not among
    // them, so its absence from the answer doesn't count as deleted.
    phone.ids = ["6"];
    return answer.promise;
  });
  void service.refresh();
  // Joins the refresh that is already running, so one answer serves both.
  const updating = service.updateFavorites([device("6")]);
  answer.resolve([device("1")]);
  await updating;
  expect(phone.widget).toEqual(["6"]);
});

test("the next site's favourites don't wait for the former one's answer, which shows nothing", async () => {
  const late = heldBack();
  const answers = [late.promise, Promise.resolve([device("2")])];
  const { needs, phone, service } = start(() => answers.shift()!);
  const leaving = new AbortController();
  // Must be set before the first refresh, which takes the signal when it starts.
  needs.client.stay = leaving.signal;
  const former = service.refresh();
  leaving.abort();
  needs.client = clientOf();
  await service.refresh();
  late.resolve([device("1")]);
  // Without this wait the test could end before the late answer is handled, and would prove
  // nothing.
  await former;
  expect(phone.widget).toEqual(["2"]);
});
