/*
 * Loads the report under its own query key and asks again at the `rarely` interval; a caller can
 * hold it back with `enabled`.
 */
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { energyKeys } from "../energyKeys";
import { fetchUnusualUse } from "./fetchUnusualUse";

/** @public What an `UnusualUseCard` shows. */
export function useUnusualUse({ enabled = true } = {}) {
  return useLoad({
    key: energyKeys.unusual,
    load: (services) => fetchUnusualUse(services),
    every: rarely,
    enabled,
  });
}
