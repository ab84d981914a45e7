/*
 * Loads one run of an automation and lets the user stop it. The key of the loaded run extends the
 * runs key of its automation, and stopping names that same runs key as what has to be reloaded
 * before it counts as finished.
 */
import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { soon } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { knock } from "@/platform/haptics";
import { AutomationRun } from "./AutomationRun";
import { cancelRun, fetchRun, runsKey } from "./RunApi";
import { thing } from "@/utils/services/device/thing";

/** A run with its steps, loaded once it is wanted. One that has ended isn't loaded again while the view is open. */
export function useRun(automationId: string, runId: string, isWanted: boolean) {
  return useLoad({
    key: [...runsKey(automationId), runId],
    load: ({ backend }) => fetchRun(backend, automationId, runId),
    // Before the first answer `run` is undefined, so the interval applies then too.
    every: (run) => (run && !AutomationRun.live(run) ? undefined : soon),
    enabled: isWanted,
    freshFor: Infinity,
    forget: true,
  });
}

export function useStopRun(automationId: string, runId: string) {
  return useAction({
    command: () => ({ to: thing(runId), stops: true, name: S.auTitle }),
    confirm: () => ksConfirmLoss(S.rhStopTitle, S.rhStopBody, S.rhStop),
    async run(_, { backend }) {
      const isStopped = await cancelRun(backend, automationId, runId);
      knock();
      return isStopped;
    },
    // A request that went through can still report that nothing was stopped, and then no success
    // text is given.
    done: (isStopped) => (isStopped ? S.rhStopped : undefined),
    failed: () => S.rhStopFailed,
    busyUntilReloaded: runsKey(automationId),
  });
}
