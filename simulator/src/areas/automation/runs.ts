/*
 * Starts runs, drives them across their pauses and keeps them by automation. `start` hands a new
 * run to `keep`, which lists it and registers its ending in `endings`; `drive` then advances the
 * program until it is done. Completion, cancelling and a refused overlap all go through that
 * ending, which removes itself first, so a run ends only once. The status on the run is the shared
 * signal: a timer or promise that comes back after the end finds the run no longer live and does
 * nothing.
 */
import type { JsonRecord } from "../../json";
import type { FeedEvent } from "../activity/feed";
import { act } from "./actions";
import type { Automation, World } from "./automation";
import { check, type Extensions } from "./conditions";
import { program } from "./program";
import { isLive, type Run, type RunStatus } from "./run";

const KEPT = 50;

/** The app translates those with a key. */
const IN_THE_FEED: Readonly<
  Record<RunStatus, readonly [verb: string, tone: FeedEvent["tone"], key?: string]>
> = {
  running: ["is running", "info", "runRunning"],
  waiting: ["is waiting", "info"],
  ok: ["ran", "ok", "runOk"],
  failed: ["failed", "critical", "runFailed"],
  partial: ["ran in part", "warn"],
  skipped: ["was skipped", "muted"],
  stopped: ["was stopped", "muted", "runStopped"],
  cancelled: ["was cancelled", "muted"],
};

export function createRuns(world: World, added: Extensions) {
  const { clock, random, activity } = world;
  const kept = new Map<string, Run[]>();
  // Has an entry for a run just as long as it can still end, which is how `cancel` tells live runs
  // from ended ones.
  const endings = new Map<Run, (status: RunStatus) => void>();

  const of = (automationId: string): readonly Run[] => kept.get(automationId) ?? [];

  const tellFeed = (automation: Automation, { id, status, startedAt, error }: Run) => {
    const [verb, tone, key] = IN_THE_FEED[status];
    const { name } = automation.definition;
    activity.record({
      id: `run:${id}`,
      at: startedAt,
      kind: "automation",
      text: `${name} ${verb}`,
      ...(key && { say: { key, values: { name } } }),
      detail: error,
      tone,
      failed: status === "failed",
      owner: automation,
      automationId: automation.id,
    });
  };

  const keep = (automation: Automation, run: Run) => {
    // Sorted because runs from the past can be added too. The sort is stable, so of two runs with
    // the same start the one added last stays in front.
    const newestFirst = [run, ...of(automation.id)].toSorted((a, b) => b.startedAt - a.startedAt);
    // Live runs stay even beyond the 50th place: `cancelAll` and the overlap test in `start` find
    // them only through this list.
    kept.set(
      automation.id,
      newestFirst.filter((other, place) => place < KEPT || isLive(other)),
    );
    automation.lastRunAt = newestFirst[0]?.startedAt;
    endings.set(run, (status) => {
      endings.delete(run);
      // The last failed entry explains the end. Unmet conditions are left out, since a run that
      // was skipped for them has no error.
      const fault = run.trace.findLast(({ kind, ok }) => !ok && kind !== "conditions");
      Object.assign(run, { status, finishedAt: clock.now(), resumeAt: undefined });
      run.error = fault?.note ?? fault?.result;
      tellFeed(automation, run);
    });
    if (!isLive(run)) endings.delete(run);
    tellFeed(automation, run);
  };

  /** False for a run that had ended already. The note is "cancelled by <name>" where a person did it. */
  const cancel = (run: Run, note: string) => {
    const end = endings.get(run);
    if (!end) return false;
    // Pushed before the ending is called, which then finds this entry last and takes its note as
    // the run's error.
    run.trace.push({ kind: "cancelled", at: clock.now(), ok: false, note });
    end("cancelled");
    return true;
  };

  const drive = (automation: Automation, run: Run) => {
    const steps = program(automation.definition, {
      clock,
      trace: run.trace,
      check: (condition) => check(world, added, automation, condition),
      act: (action) => act(world, added, automation, action),
    });
    const carryOn = (answer?: unknown) => {
      // A cancelled run may still have a timer or an answer pending, and this is where it comes to
      // nothing.
      if (!isLive(run)) return;
      const next = steps.next(answer);
      if (next.done) return endings.get(run)?.(next.value);
      const pause = next.value;
      // A promise is an action under way, so the run stays "running" with no time to show. A sleep
      // makes it "waiting" until the latest time given in the pause.
      const isAsking = pause instanceof Promise;
      run.status = isAsking ? "running" : "waiting";
      run.resumeAt = isAsking ? undefined : pause.until;
      tellFeed(automation, run);
      if (isAsking) void pause.then(carryOn);
      else clock.after(pause.sleep, carryOn);
    };
    carryOn();
  };

  return {
    /** The newest first. */
    of,
    cancel,
    /** Adds a run from before the simulator's start. */
    keep,
    cancelAll(automationId: string, note: string) {
      for (const run of of(automationId)) cancel(run, note);
    },

    /** Runs as far as possible at once; after a wait it continues by the clock. */
    start(automation: Automation, input: JsonRecord) {
      const at = clock.now();
      // Looked up before `keep` adds the new run, which would otherwise find itself.
      const before = of(automation.id).find(isLive);
      const restarts = automation.definition.flow?.mode === "restart";
      if (before && restarts) cancel(before, "cancelled before this step");
      const run: Run = {
        id: random.uuid(),
        automationId: automation.id,
        input,
        startedAt: at,
        status: "running",
        trace: [{ kind: "trigger", at, ok: true }],
      };
      // Must come before `drive`, because a program without pauses ends at once and needs its
      // ending registered by then.
      keep(automation, run);
      if (before && !restarts) {
        // The run that came too early is kept as "skipped" with this note as its error, so the
        // attempt stays visible in the list and the feed.
        run.trace.push({ kind: "error", at, ok: false, note: "the previous run is still going" });
        endings.get(run)?.("skipped");
      } else drive(automation, run);
      return run;
    },
  };
}
