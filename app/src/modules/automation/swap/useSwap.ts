import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { knock } from "@/platform/haptics";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { AutomationApi } from "../AutomationApi";
import { swapDevice } from "./swapDevice";

/** The dry run for two devices, which starts once both are there, and the swap itself. */
export function useSwap(old: DeviceLite | undefined, next: DeviceLite | undefined) {
  const ids = { from: old?.id ?? "", to: next?.id ?? "" };
  const plan = useLoad({
    key: ["swapPlan", ids],
    load: ({ backend }) => swapDevice(backend, ids),
    enabled: Boolean(old && next),
    forget: true,
  });

  const swap = useAction({
    async run(_, { backend }) {
      try {
        await swapDevice(backend, { ...ids, apply: true });
        knock();
      } catch (error) {
        // Without the backend's own answer, the swap may have been carried out.
        if (isUnanswered(error)) void plan.reload();
        throw error;
      }
    },
    done: S.swDone(next?.name ?? ""),
    failed: (error) => (isUnanswered(error) ? whyNotDone(error) : S.swFailed),
    reloads: [AutomationApi.key, SceneApi.key],
  });

  // If the reload failed, the plan may be out of date.
  return { plan: plan.error === undefined ? plan : { ...plan, data: undefined }, swap };
}
