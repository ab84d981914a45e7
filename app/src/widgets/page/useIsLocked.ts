import { useLoad } from "@/core/data/useLoad";
import { hasChildLock } from "@/utils/services/kiosk/childLock";

/** Whether this is a wall display with a child lock. Undefined until that is known. */
export const useIsLocked = (): boolean | undefined =>
  useLoad({ key: ["childLock"], load: hasChildLock, forget: true }).data;
