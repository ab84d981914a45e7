/*
 * Gives the demo automations a history. `pastOf` finds an automation by name and returns helpers
 * bound to it, and `ran` stores a finished or live run directly, without carrying out its actions.
 * The last line is the exception and starts a run through `automations.runs.start`. The
 * automations must have been created first, since a name that isn't found throws as soon as its
 * definition is read.
 */
import type { JsonRecord } from "../../json";
import { DAY, HOUR, MINUTE, SECOND } from "../device/signals";
import type { World } from "./automation";
import type { Automations } from "./automations";
import { isLive, type Run, type RunStatus, type Step } from "./run";

type Told = Omit<Step, "at" | "ok"> & { ok?: boolean };

/** Runs with every status, from the days before the simulator's start. */
export function demoRuns({ clock, random }: World, automations: Automations) {
  const pastOf = (name: string) => {
    const automation = automations.named(name)!;
    const { trigger, actions } = automation.definition;
    const ran = (ago: number, status: RunStatus, input: JsonRecord, steps: Told[], error?: string) => {
      const startedAt = clock.now() - ago;
      // Moves forward with the steps: each takes 240 ms plus the seconds it waited. A step after a
      // wait of 840 seconds is therefore dated 840.24 seconds later than the wait itself.
      let at = startedAt;
      const trace = [{ kind: "trigger" }, ...steps].map((told: Told) => {
        // The default comes first so that a step's own `ok: false` replaces it.
        const step = { ok: true, ...told, at };
        at += 240 + (told.seconds ?? 0) * SECOND;
        return step;
      });
      const run: Run = {
        id: random.uuid(),
        automationId: automation.id,
        input,
        startedAt,
        status,
        trace,
        error,
      };
      // By now `at` lies just after the last step. A live run gets no end.
      if (!isLive(run)) run.finishedAt = at;
      automations.runs.keep(automation, run);
      return run;
    };
    /** The steps of its actions; an action with a failure at its position went wrong. */
    const acted = (...failures: (string | undefined)[]) =>
      actions.map((action, place) => ({
        kind: "action",
        action,
        ok: !failures[place],
        result: failures[place] ?? "ok",
      }));
    const reading = (value: number) => ({
      kind: "reading",
      deviceId: trigger.deviceId,
      key: trigger.key,
      value,
    });
    return { automation, ran, acted, reading };
  };

  const chill = pastOf("Chill room too warm");
  const window = (saw: string, ok: boolean) => ({
    kind: "conditions",
    ok,
    checks: [{ type: "timeWindow", saw, ok }],
  });
  const offline = "device offline";
  // Only the first of the two actions gets a failure, the other reports "ok", hence "partial".
  chill.ran(
    5 * HOUR,
    "partial",
    chill.reading(8.6),
    [window("14:12", true), ...chill.acted(offline)],
    offline,
  );
  // 03:40 is outside the automation's window of 05:00 to 23:00, so the trace ends at the
  // conditions and has no actions.
  chill.ran(DAY + 15 * HOUR, "skipped", chill.reading(8.2), [window("03:40", false)]);
  chill.ran(6 * DAY, "ok", chill.reading(9.1), [window("11:05", true), ...chill.acted()]);

  const morning = pastOf("Morning shift");
  for (const days of [2, 3, 4]) morning.ran(days * DAY + HOUR, "ok", { kind: "schedule" }, morning.acted());

  const dusk = pastOf("Hall lights at dusk");
  dusk.ran(2 * DAY, "failed", { kind: "schedule" }, dusk.acted("no answer"), "no answer");
  dusk.ran(3 * DAY, "ok", { kind: "schedule" }, dusk.acted());

  const arrival = pastOf("Fresh air when I arrive");
  arrival.ran(4 * DAY, "ok", { kind: "location", on: "enter" }, arrival.acted());

  const storm = pastOf("Close the dock in a storm");
  const gale = { kind: "weather", key: "wind_speed_10m", value: 64.5 };
  storm.ran(8 * DAY, "ok", gale, storm.acted());
  // Nothing carries this run forward, so the timer below ends it after five minutes; otherwise it
  // would stay "running".
  const stuck = storm.ran(20 * SECOND, "running", { kind: "manual" }, []);
  clock.after(5 * MINUTE, () => automations.runs.cancel(stuck, "cancelled before this step"));

  const rinse = pastOf("Rinse cycle");
  const saw = (value: number, ok: boolean) => [{ type: "deviceState", saw: value, ok }];
  // flag4 was 1, which ended the wait, but do1 was 1 where the flow wants 0, which leads to the
  // else branch and its stop.
  rinse.ran(DAY, "stopped", rinse.reading(1512), [
    { kind: "waitUntil", seconds: 840, checks: saw(1, true) },
    { kind: "if", branch: "else", checks: saw(1, false) },
    { kind: "stop", note: "The conveyor is still running" },
  ]);
  const byHand = "cancelled by the night shift";
  // The six hours equal the `timeoutSec` of this flow's first step and must change with it.
  const waiting = { kind: "waitUntil", checks: saw(0, false), timedOut: true, seconds: 6 * 3600, ok: false };
  rinse.ran(5 * DAY, "stopped", rinse.reading(1504), [waiting]);
  rinse.ran(
    3 * DAY,
    "cancelled",
    { kind: "manual" },
    [{ kind: "cancelled", ok: false, note: byHand }],
    byHand,
  );
  automations.runs.start(rinse.automation, { kind: "manual" });
}
