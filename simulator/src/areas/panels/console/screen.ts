/*
 * Gives a panel its screen: the signals it reports, the commands that change it and the screenshot
 * that shows it. State and source are kept as histories, so their signals can answer for past
 * times, while the alert is only a variable. Commands go through `show`, which sets the state and
 * takes down an alert. Those that need the running app are refused while the state is "off";
 * restarting and rebooting are not.
 */
import { toText } from "../../../json";
import { type Params, whole } from "../../device/board/part";
import { DAY, MINUTE, SECOND, type Signal, wave } from "../../device/signals";
import { type Method, PanelRefusal } from "../envelope";
import type { Panel } from "../panel";
import { type Alert, drawScreen } from "./drawScreen";

const APP_START = 6 * SECOND;
const SYSTEM_START = 45 * SECOND;

const SOURCES = [
  { id: "line", name: "Packing line board", enabled: true },
  { id: "yard", name: "Yard camera", enabled: true },
  { id: "menu", name: "Last year's canteen menu", enabled: false },
];
/**
 * Disabled sources are left out, so switching to one is refused as unknown.
 */
const NAMES = new Map([
  ["home", "Home"],
  ["local", "Devices"],
  ...SOURCES.filter(({ enabled }) => enabled).map(({ id, name }) => [id, name] as const),
]);

/** A text that the panel reports whenever it changes. */
function reported({ housing }: Panel, first: string) {
  // Runs in step with `changes`: the word at an index holds from the time at the same index.
  const words: string[] = [];
  const changes: number[] = [];
  const signal: Signal = {
    changes,
    // Before the first change the index is -1, which finds no word, and the initial text applies.
    at: (time) => words[changes.findLastIndex((from) => from <= time)] ?? first,
  };
  // Both lists must be complete before `changed` is called, or a reader of the signal could find a
  // time without its word.
  const set = (word: string) => {
    words.push(word);
    changes.push(housing.clock.now());
    housing.changed();
  };
  return { signal, set, now: () => words.at(-1) ?? first };
}

/** What a panel shows and reports of itself, and the commands that change it. */
export function screen(panel: Panel) {
  const { device, housing, hubVersion } = panel;
  const { clock, seed } = housing;
  const state = reported(panel, "showing");
  const source = reported(panel, hubVersion ? "home" : "line");
  let alert: Alert | undefined;
  let startedAt = clock.now() - 4.3 * DAY;

  device.attributes.set("CLIENT_SCOPE", { panel_config_current: { sources: SOURCES } });
  device.fit(() => ({
    signals: {
      screen: state.signal,
      active_source: source.signal,
      ram_used_mb: wave(seed, { low: 2600, high: 3400, noise: 120, decimals: 0 }),
      ram_total_mb: { at: () => 8192 },
      cpu_pct: wave(seed + 1, { low: 6, high: 22, noise: 4, span: MINUTE }),
      // Shortly before a panel goes offline, its unsent messages pile up.
      outbox_kb: { at: () => (device.active ? 0 : 184) },
      ...(hubVersion && {
        hub_uptime_s: { at: (time) => Math.max(0, Math.floor((time - startedAt) / 1000)) },
      }),
    },
  }));

  // The check runs at each call, not when the method is learned, so it follows the state of that
  // moment.
  const inApp = (run: Method) => (params: Params) => {
    if (state.now() === "off") throw new PanelRefusal("panel.notRunning");
    return run(params);
  };
  const show = (word: string) => {
    alert = undefined;
    state.set(word);
  };

  panel.learn(() => ({
    screenshot: inApp(async () => {
      const { paint } = await import("../../../painter");
      // Drawn after the import has finished, so the picture shows the state at that time, not at
      // the request.
      const drawing = drawScreen({
        panel: device.record.label || panel.name,
        source: NAMES.get(source.now()) ?? "",
        state: state.now(),
        alert,
        time: clock.now(),
      });
      return { image: paint(drawing, 1280, (picture) => Buffer.from(picture.asPng()).toString("base64")) };
    }),
    alert: inApp(({ title, text, sev }) => {
      if (!title) throw new PanelRefusal("alert.noTitle");
      alert = { title: toText(title), text: toText(text), sev: whole(sev) };
    }),
    switchSource: inApp(({ id }) => {
      // Checked before anything is set, so an unknown id leaves source, state and alert as they
      // were. A known one also ends a lock or the screen saver.
      if (!NAMES.has(toText(id))) throw new PanelRefusal("source.unknown");
      source.set(toText(id));
      show("showing");
    }),
    reload: inApp(() => show(state.now())),
    lock: inApp(() => show("locked")),
    sleep: inApp(() => show("saver")),
    wake: inApp(() => show("showing")),
    restartApp() {
      show("off");
      clock.after(APP_START, () => show("showing"));
    },
    checkUpdate: () => ({ upToDate: true }),
    reboot() {
      // The command returns at once and the restart follows a second later. The screen comes back
      // 46 seconds after the command, and the uptime counts from there.
      clock.after(SECOND, () => housing.restart(SYSTEM_START));
      clock.after(SECOND + SYSTEM_START, () => {
        startedAt = clock.now();
        show("showing");
      });
    },
  }));
}
