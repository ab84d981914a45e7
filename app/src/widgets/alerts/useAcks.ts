import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import type { Provisional } from "@/utils/services/device/commandThing";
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

/** Acknowledges alerts: an optimistic update removes the alert at once, and restores it if the server refuses. */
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
    // One request for each: the server's own "all" would include new alerts that nobody has seen.
    async run(seen: readonly { readonly id: string }[]) {
      const inTurn = fewAtOnce(6);
      const acks = seen.map(({ id }) => inTurn(() => send(id)));
      await Promise.allSettled(acks);
      // The alerts stay until now, because a page without alerts looks as if all was well.
      await reload();
      await Promise.all(acks);
    },
    done: allDone,
    failed: () => failed,
  });
  return { ack: ack.run, ackAll };
};
