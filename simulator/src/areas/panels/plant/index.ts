/*
 * Simulates the plant that a panel watches and answers the "industrial" methods about it. Tags
 * supply the current values, the history derives trends and alarms from them, and reports are made
 * from both. All methods of a plant share one list of tags, so a pinned value or an added tag
 * shows in every later answer, except in saved reports that have already been made.
 */
import type { Clock } from "../../../area";
import { listOf, toText } from "../../../json";
import { lazy } from "../../../lazy";
import { type Params, whole } from "../../device/board/part";
import { pinned } from "../../device/pinned";
import { DAY, type Value } from "../../device/signals";
import type { Methods } from "../envelope";
import { refuse } from "../home/member";
import type { Panels } from "../panels";
import { createHistory } from "./history";
import { asCsv, asPdf, finishedShifts, reportOf, SHIFTS, shiftOn } from "./reports";
import { cellTag, demoTags } from "./tags";

const CONNECTIONS = [
  { id: "plc", name: "Main PLC", state: "ok" },
  { id: "utilities", name: "Utilities", state: "ok" },
  { id: "probe", name: "pH probe", state: "error", error: "No reply from unit 7 within 1000 ms" },
];

/** The largest reply of an old panel that gets through the platform. */
const LARGEST_REPLY = 64_000;

const mimeOf = (name: string) => (name.endsWith(".pdf") ? "application/pdf" : "text/csv");

/** The Industrial plugin of a panel. An old one doesn't support slices. */
function createPlant(clock: Clock, isOld: boolean) {
  const tags = demoTags();
  // The record is anchored to the moment when the plant is created, which is its first use.
  const history = createHistory(clock.now());
  // Holds promises instead of finished files, so that two requests at the same time share one
  // build. A report keeps its content from then on, even if a tag is changed later.
  const files = new Map<string, Promise<Buffer>>();
  let slicesEndAt = Infinity;

  const tagOf = (id: unknown) => tags.find((tag) => tag.id === id);
  const alarms = () => history.alarms(tags, clock.now());
  // Four finished shifts in two formats give eight files.
  const saved = () =>
    finishedShifts(clock.now()).flatMap((shift) =>
      ["pdf", "csv"].map((format) => ({ name: `${shift.title}.${format}`, shift })),
    );
  const file = (name: string) => {
    // Checked before the cache, so a report is refused once its shift is no longer among the
    // newest four, even if its file was made earlier.
    const { shift } = saved().find((report) => report.name === name) ?? refuse("report.unknown");
    const make = async () => (name.endsWith(".pdf") ? asPdf : asCsv)(reportOf(history, tags, shift));
    if (!files.has(name)) files.set(name, make());
    return files.get(name)!;
  };
  // The limit applies to the bytes before base64: exactly 64,000 still pass, although they become
  // 85,336 characters.
  const wholeFile = (name: string, bytes: Buffer) =>
    isOld && bytes.length > LARGEST_REPLY
      ? refuse("cloud.tooBig")
      : { name, mime: mimeOf(name), data: bytes.toString("base64") };

  const methods: Methods = {
    "industrial.status"() {
      const shown = alarms();
      const counts = {
        tags: tags.length,
        alarms: shown.length,
        unacked: shown.filter(({ acked }) => !acked).length,
      };
      return { installed: true, connections: CONNECTIONS, ...counts, historyBytes: tags.length * 91_750 };
    },
    "industrial.config": () => ({
      tags: tags.map(({ signal: _signal, bad: _bad, ...tag }) => tag),
      settings: { shifts: SHIFTS, reportLanguage: "" },
    }),
    "industrial.values": () =>
      Object.fromEntries(
        tags.map(({ id, signal, bad }) => [id, bad ? { v: null, bad } : { v: signal.at(clock.now()) }]),
      ),
    "industrial.alarms": alarms,
    "industrial.alarmHistory": ({ from, to, limit }) =>
      history.events(tags, whole(from), whole(to)).slice(0, whole(limit)),
    "industrial.trend"({ tags: ids, from, to, points }) {
      // Exactly seven days are still allowed.
      if (isOld && whole(to) - whole(from) > 7 * DAY) refuse("cloud.tooBig");
      // Unknown ids are skipped, so the reply can hold fewer trends than were asked for.
      const asked = listOf(ids).flatMap((id) => tagOf(id) ?? []);
      return asked.map((tag) => history.trend(tag, whole(from), whole(to), whole(points)));
    },
    "industrial.reports": () => saved().map(({ name, shift }) => ({ name, at: shift.to })),
    async "industrial.savedReport"({ name: asked, offset, length }: Params) {
      const name = toText(asked);
      const bytes = await file(name);
      // An old panel ignores the offset and sends the whole file, or refuses it for its size.
      if (isOld || offset === undefined) return wholeFile(name, bytes);
      // With an end at 50,000, a request for 20,000 bytes from 40,000 gives 10,000, and one from
      // 50,000 gives none. `size` still states the full length, so a reader can tell that bytes
      // are missing.
      const slice = bytes.subarray(whole(offset), Math.min(whole(offset) + whole(length), slicesEndAt));
      return { size: bytes.length, mime: mimeOf(name), data: slice.toString("base64") };
    },
    "industrial.reportFile"({ date, shift: name }) {
      const shift = shiftOn(toText(date), toText(name)) ?? refuse("report.noShift");
      // A shift that is still running is cut off at the present. One that hasn't begun then ends
      // before it starts, and its report has headings but no rows.
      const soFar = { ...shift, to: Math.min(shift.to, clock.now()) };
      // Made anew for each request, unlike the saved reports, because a running shift keeps
      // growing.
      return wholeFile(`${shift.title}.csv`, asCsv(reportOf(history, tags, soFar)));
    },
  };

  return {
    methods,
    /** A saved report, as it is stored on the panel. */
    file,
    /** Sets the value of a tag from now on; without a value it changes naturally again. */
    measure(id: string, value?: Value, from = clock.now()) {
      // The id must exist; there is no refusal here. The tag is changed in place, which lets the
      // history see the new signal as well.
      const tag = tagOf(id)!;
      tag.signal = pinned(tag.signal, value, from);
    },
    // Only ever adds tags: a count below the present number changes nothing.
    growTo(count: number) {
      while (tags.length < count) tags.push(cellTag(tags.length));
    },
    /** Makes the reading of saved reports fail after so many bytes. */
    breakSlicesAt: (offset: number) => void (slicesEndAt = offset),
  };
}

/** The hub at the Harbour plant and the old one each watch a plant; the others lack the plugin. */
export function plants(clock: Clock, panels: Panels) {
  // The panels and the caller of `plants` get the same lazy plant, so a value set through one
  // shows in the other.
  const harbour = lazy(() => createPlant(clock, false));
  const warehouse = lazy(() => createPlant(clock, true));
  panels.each((panel) => {
    // Panels are compared by identity, so one that is linked later matches neither and reports the
    // plugin as not installed.
    const plant = panel === panels.hub ? harbour : panel === panels.old ? warehouse : undefined;
    if (panel.hubVersion)
      panel.learn(() => plant?.().methods ?? { "industrial.status": () => ({ installed: false }) });
  });
  return { harbour, warehouse };
}
