import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import type { Provisional } from "@/core/data/Load";
import { S } from "@/generated/S";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { path } from "@/utils/requests";

interface Options {
  /** Of the brand backend, where the alerts are. */
  readonly at: string;
  readonly reload: () => Promise<void>;
  readonly hide: (ids: ReadonlySet<string>) => Provisional;
  readonly allDone?: string;
  readonly failed?: string;
}

/** Acknowledging: an alert goes at once, and comes back if the server refuses. */
export const useAcks = ({ at, reload, hide, allDone, failed = S.egAckFailed }: Options) => {
  const { backend } = useServices();
  const send = (id: string) => backend.post(`${at}${path`/${id}/ack`}`);
  const ack = useAction({
    run: send,
    idOf: (id) => id,
    atOnce: (id) => hide(new Set([id])),
    failed: () => failed,
  });
  const ackAll = useAction({
    // Each by itself: the server's own "all" takes in what has come since, which nobody has seen.
    async run(seen: readonly { readonly id: string }[]) {
      const inTurn = fewAtOnce(6);
      const acks = seen.map(({ id }) => inTurn(() => send(id)));
      await Promise.allSettled(acks);
      // They stay until now: a page without alerts reads as calm.
      await reload();
      await Promise.all(acks);
    },
    done: allDone,
    failed: () => failed,
  });
  return { ack: ack.run, ackAll };
};
