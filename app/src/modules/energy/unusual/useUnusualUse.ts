import { rarely, type LoadOptions } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { energyKeys } from "../energyKeys";
import { fetchUnusualUse } from "./fetchUnusualUse";

/** @public What an `UnusualUseCard` shows. */
export function useUnusualUse(options: Pick<LoadOptions<never>, "enabled" | "answerWithin"> = {}) {
  return useLoad({
    key: energyKeys.unusual,
    load: (services) => fetchUnusualUse(services),
    every: rarely,
    ...options,
  });
}
