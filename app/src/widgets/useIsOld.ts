import { createContext, use, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { usePageAge } from "@/core/data/usePageAge";
import { onEvery } from "@/utils/useNow";

/** Whether a load around this has failed since: what it shows was so once. */
export const IsOld = createContext(false);

/**
 * Whether nobody can know what is so right now. "Online", "Live" and their like then give way. What arrives by itself
 * (`live`) is known for as long as the websocket speaks.
 */
export const useIsOld = ({ live = false } = {}): boolean => {
  const { cloudStatus } = useServices();
  const isLoadOld = use(IsOld);
  const isPageOld = usePageAge({ live }) !== undefined;
  const isSilent = useSyncExternalStore(onEvery.second, () => cloudStatus.socketSilentSince() !== undefined);
  return (isLoadOld || isPageOld) && (!live || isSilent);
};
