/*
 * Checks how the data of a message turns into a page, a channel and buttons, and how notifications
 * are numbered, replaced and withdrawn. The first three tables call pure functions. The other
 * tests run the real classes against small fakes of Notices and in-memory storage, with a second
 * instance where the app may have restarted in between.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { Notices } from "@/platform/notices";
import { DndService } from "../dnd/DndService";
import { OvLogger } from "../logger/OvLogger";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { channelFor } from "./channels";
import { actionsOf, targetOf } from "./messageData";
import { OngoingNotifier } from "./OngoingNotifier";
import { QuietNotice } from "./QuietNotice";
import { ShownMessages } from "./ShownMessages";

// An id counts only as a string of up to 64 letters, digits, underscores or hyphens, so
// "../../login" and the object both fall through to the notifications page. An alarm wins over a
// device.
test.each([
  [{ alarmId: "a-1", kestrinDeviceId: "d-1" }, "/alarms/alarmDetails/a-1"],
  [{ alarmId: "../../login" }, "/notifications"],
  [{ type: "security" }, "/homeSecurity"],
  [{ kestrinDeviceId: "d-1" }, "/devices/device/d-1"],
  [{ kestrinDeviceId: { id: "d-1" } }, "/notifications"],
  [{}, "/notifications"],
])("a tap on a message with %o opens %s", (data, path) => {
  expect(targetOf(data)).toBe(path);
});

// Quiet hours only decide between kestrin_quiet and general, after critical messages have been
// sorted out.
test.each([
  [{ severity: "CRITICAL" }, true, "kestrin_critical"],
  [{ severity: "critical" }, false, "kestrin_critical"],
  [{ type: "security" }, true, "kestrin_critical"],
  [{ severity: "MAJOR" }, true, "kestrin_quiet"],
  [{}, false, "general"],
])("a message with %o while quiet is %s arrives in %s", (data, isQuiet, channel) => {
  expect(channelFor(data, isQuiet)).toBe(channel);
});

// A single object is no list and gives no buttons. In the third row only the last entry has both a
// valid id and a label, which is trimmed. The fourth row is cut to three.
test.each([
  ["not JSON", []],
  ['{"id":"1"}', []],
  ['[null,{"id":"1"},{"label":"x"},{"id":"a b","label":"x"},{"id":"1","label":" Off "}]', ["Off"]],
  [JSON.stringify([1, 2, 3, 4].map((id) => ({ id: String(id), label: `L${id}` }))), ["L1", "L2", "L3"]],
])("the buttons in %s", (actions, labels) => {
  expect(actionsOf({ actions }).map(({ label }) => label)).toEqual(labels);
});

test("a task has the same notification in every run, and no two tasks share one", () => {
  const notifier = () =>
    new OngoingNotifier({ notices: {} as Notices, logger: new OvLogger(), isReady: () => true });
  const first = notifier();
  // Both texts have the same hash.
  const [one, other] = [first.idFor("update:Aa"), first.idFor("update:BB")];
  // The key that comes second gets the next number, while the first keeps its own.
  expect(other).toBe(one + 1);
  expect(first.idFor("update:Aa")).toBe(one);
  expect(notifier().idFor("update:Aa")).toBe(one);
  for (const key of ["", "update:7f3a", "é🙂"]) {
    expect(first.idFor(key)).toBeGreaterThanOrEqual(16640);
    expect(first.idFor(key)).toBeLessThanOrEqual(49407);
  }
});

test("in a storm each critical alarm has a notification of its own, and news of it takes its place", async () => {
  const shown = new Map<number, string>();
  const notices = {
    shown: async () => [...shown].map(([id, title]) => ({ id, title, text: "" })),
    show: async ({ id, title }) => void shown.set(id, title),
    cancel: async (...ids) => ids.forEach((id) => shown.delete(id)),
  } as Partial<Notices> as Notices;
  const messages = new ShownMessages({ notices, client: {} as never });
  for (const [alarmId, title, channel] of [
    ["a-129", "Too warm", "general"],
    ["a-129", "Smoke", "kestrin_critical"],
    ["a-1100", "Burglary", "kestrin_critical"],
    ["a-129", "Fire", "kestrin_critical"],
    ["a-129", "Somebody has written a note", "general"],
  ] as const)
    await messages.show({ title, text: "", channel, data: { alarmId } });
  // A Map keeps the place of a key that is set again, so Fire in front shows that it took over the
  // number of Smoke. The later note has the general channel and must not replace Fire.
  expect([...shown.values()]).toEqual(["Fire", "Burglary", "Somebody has written a note"]);
});

test.each([
  [12, "is taken away, and its button leaves the schedule alone", "cancel", true],
  [23, "is shown, and its button ends it", "show", false],
] as const)("at %i h the notice of a quiet night %s", async (hour, _, does, staysOn) => {
  vi.useFakeTimers({ now: new Date(2026, 0, 5, hour) });
  onTestFinished(() => void vi.useRealTimers());
  // The window runs past midnight: 12 lies outside it and 23 inside.
  const stored = JSON.stringify({ enabled: true, scheduled: true, startHour: 22, endHour: 7 });
  const storage = new OvSecureStorage(inMemory({ ks_dnd_config: stored }));
  const overlay = { showErrorNotification: vi.fn() };
  // The phone has ended the app since the notice was shown, and its button starts it.
  const dnd = new DndService({ storage, overlay });
  await dnd.init();
  const notices = { show: vi.fn(async () => undefined), cancel: vi.fn(async () => undefined) };
  await new QuietNotice({ dnd, notices: notices as never, isAllowed: () => true }).update();
  expect(notices[does]).toHaveBeenCalledOnce();
  // The test does not call init here, so endQuiet has to cope with the stored schedule by itself.
  // At 12 there is no quiet time to end, and enabled stays true.
  const started = new DndService({ storage, overlay });
  await started.endQuiet();
  expect(started.config.getState().enabled).toBe(staysOn);
});
