/*
 * Simulates a hub's automations with results fixed in advance: a run only takes its time on the
 * clock and then writes the prepared ending into the flow. Listing returns the same flow objects
 * that runs and switches change, so a later list shows the new state. An unknown id is refused
 * before anything changes.
 */
import { HOUR, SECOND } from "../../device/signals";
import { type Methods, PanelRefusal } from "../envelope";
import type { Panel } from "../panel";

interface Ending {
  readonly outcome: string;
  readonly error?: { code: string };
}

interface Flow {
  readonly id: string;
  readonly name: string;
  readonly scene: boolean;
  enabled: boolean;
  paused: string;
  running: number;
  /**
   * Empty until a first run has finished, as with the fire drill.
   */
  lastRun: Partial<Ending & { started: number }>;
}

const DEMO_FLOWS: readonly (Pick<Flow, "id" | "name"> &
  Partial<Flow> & { seconds: number; ends: Ending; hoursAgo?: number })[] = [
  { id: "closing", name: "Closing round", scene: true, seconds: 5, ends: { outcome: "done" }, hoursAgo: 19 },
  { id: "frost", name: "Frost guard", seconds: 2, ends: { outcome: "stopped" }, hoursAgo: 7 },
  {
    id: "mail",
    name: "Mail the shift report",
    seconds: 8,
    ends: { outcome: "failed", error: { code: "mail.noServer" } },
    hoursAgo: 2,
  },
  {
    id: "door",
    name: "Door light",
    paused: "loopGuard",
    seconds: 4,
    ends: { outcome: "tooLong" },
    hoursAgo: 52,
  },
  { id: "drill", name: "Fire drill", enabled: false, seconds: 6, ends: { outcome: "cancelled" } },
];

/** The automations of a hub. Each takes some seconds, and has a result of its own. */
export function flows({ housing: { clock } }: Panel): Methods {
  // `seconds` and `ends` stay beside the flow and so out of the list. The given fields come last
  // to override the defaults, which is how the door light starts out paused.
  const all = DEMO_FLOWS.map(({ seconds, ends, hoursAgo, ...given }) => {
    const lastRun = hoursAgo ? { started: clock.now() - hoursAgo * HOUR, ...ends } : {};
    const flow: Flow = { scene: false, enabled: true, paused: "", running: 0, lastRun, ...given };
    return { flow, seconds, ends };
  });
  const find = (id: unknown) => {
    const found = all.find(({ flow }) => flow.id === id);
    if (!found) throw new PanelRefusal("flows.notFound");
    return found;
  };
  return {
    "flows.list": () => ({ flows: all.map(({ flow }) => flow) }),
    "flows.run"({ id }) {
      const { flow, seconds, ends } = find(id);
      const started = clock.now();
      // A counter and not a flag, since runs of one flow can overlap: two started together give 2,
      // and each takes off 1 at its end. The run that finishes last sets `lastRun`.
      flow.running++;
      clock.after(seconds * SECOND, () => {
        flow.running--;
        flow.lastRun = { started, ...ends };
      });
    },
    "flows.enable": ({ id, on }) => void Object.assign(find(id).flow, { enabled: on === true, paused: "" }),
  };
}
