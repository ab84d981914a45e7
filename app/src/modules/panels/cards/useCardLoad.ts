import type { Provisional } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import type { Panel } from "../console/usePanel";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall, type PanelCall } from "../rpc/usePanelCall";

/**
 * What a card reads from its panel, as soon as that is online. `pollAfter` gives the milliseconds until the next
 * read while something runs there; a failed read ends that.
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

/** For a change whose reply tells what has come of it: what was asked for is shown until then, and never kept. */
export const untilReply = ({ undo }: Provisional): Provisional => ({ undo, confirm: undo });
