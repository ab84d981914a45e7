import type { JsonObject } from "@kestrin/client";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import type { Panel } from "../console/usePanel";
import type { PanelMethod } from "../rpc/methods";
import { panelKeys } from "../rpc/panelKeys";
import { panelRpc } from "../rpc/panelRpc";

export type Ask = (method: PanelMethod, params?: JsonObject) => Promise<unknown>;

/**
 * What a card reads from its panel, as soon as that is online. `pollAfter` gives the milliseconds until the next
 * read while something runs there; a failed read ends that.
 */
export const useCardLoad = <T>(
  { id, online }: Panel,
  subject: string,
  read: (ask: Ask) => Promise<T>,
  pollAfter?: (data: T) => number | undefined,
) => {
  const { client } = useServices();
  const ask: Ask = (method, params) => panelRpc(client, id, method, params);
  const key = panelKeys.of(id, subject);
  const [every, setEvery] = useState<number>();
  const load = useLoad({ key, load: () => read(ask), enabled: online, every });
  const due = load.data === undefined || load.error !== undefined ? undefined : pollAfter?.(load.data);
  if (due !== every) setEvery(due);
  return { ask, key, load };
};
