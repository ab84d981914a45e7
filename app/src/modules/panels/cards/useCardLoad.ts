import type { Provisional } from "@/utils/services/device/commandThing";
import { useLoad } from "@/core/data/useLoad";
import type { Panel } from "../console/usePanel";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall, type PanelCall } from "../rpc/usePanelCall";

/**
 * Loads a card's data from its panel once that is online. `pollAfter` returns the milliseconds until the next load
 * while something runs there; a failed load ends the polling.
 */
export const useCardLoad = <T>(
  { id, online }: Panel,
  subject: string,
  read: (call: PanelCall) => Promise<T>,
  pollAfter?: (data: T) => number | undefined,
) => {
  const call = usePanelCall(id);
  const key = panelKeys.of(id, subject);
  const load = useLoad<T>({
    key,
    load: () => read(call),
    enabled: online,
    every: (held, error) => (held === undefined || error ? undefined : pollAfter?.(held)),
  });
  return { call, key, load };
};

/** For a change whose reply has the new state: the optimistic value shows until the reply, and is then dropped. */
export const untilReply = ({ undo }: Provisional): Provisional => ({ undo, confirm: undo });
