import type { JsonObject } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import type { Provisional } from "@/core/data/Load";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";

export interface Alert {
  readonly id: string;
}

interface Options {
  /** Of the brand backend, where the alerts are. */
  readonly at: string;
  /** Says of which alerts "all" speaks, where that isn't everything. */
  readonly body?: JsonObject;
  /** Those that are open now, by the server. */
  readonly load: () => Promise<readonly Alert[]>;
  /** Shows them in the page, too. */
  readonly reload: () => Promise<void>;
  readonly hide: (ids: ReadonlySet<string>) => Provisional;
  readonly allDone?: string;
  readonly failed?: string;
}

/** Something came that people haven't seen. */
class NewsError extends Error {}

/** Acknowledging: an alert goes at once, and comes back if the server refuses. */
export const useAcks = ({ at, body, load, reload, hide, allDone, failed = S.egAckFailed }: Options) => {
  const { backend } = useServices();
  const ack = useAction({
    run: (id: string) => backend.post(`${at}${path`/${id}/ack`}`),
    idOf: (id) => id,
    atOnce: (id) => hide(new Set([id])),
    failed: () => failed,
  });
  const ackAll = useAction({
    async run(seen: readonly Alert[]) {
      const ids = new Set(seen.map(({ id }) => id));
      if ((await load()).some(({ id }) => !ids.has(id))) {
        await reload();
        throw new NewsError();
      }
      // Not before: a page without alerts reads as calm.
      const hidden = hide(ids);
      try {
        await backend.post(`${at}/ack-all`, body);
        hidden.keep();
      } catch (error) {
        hidden.undo();
        throw error;
      }
    },
    done: allDone,
    failed: (error) => (error instanceof NewsError ? S.egAckNews : failed),
  });
  return { ack: ack.run, ackAll };
};
