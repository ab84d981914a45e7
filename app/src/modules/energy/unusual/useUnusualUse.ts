import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { energyKeys } from "../energyKeys";
import { fetchUnusualUse } from "./fetchUnusualUse";

/** @public What an `UnusualUseCard` shows. */
export function useUnusualUse({ enabled = true } = {}) {
  const services = useServices();
  return useLoad({ key: energyKeys.unusual, load: () => fetchUnusualUse(services), enabled });
}
