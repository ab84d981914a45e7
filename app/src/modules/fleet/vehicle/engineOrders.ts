import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { hasNoNetwork } from "@/platform/net/network";
import * as read from "@/utils/read";
import { TakenBack } from "@/utils/services/device/Commands";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { serverNow } from "@/utils/serverTime";
import { fleetKeys } from "../data/FleetRepository";

/**
 * The last command to immobilise or release an engine, until its tracker answers. Trackers don't report which one
 * holds.
 */
interface EngineOrder {
  readonly stops: boolean;
  readonly at: number;
  /** False once the answer is lost. */
  readonly isUnderWay: boolean;
}

const keyOf = (id: string) => fleetKeys.of(id, "engine");
const kindOf = (id: string) => `engine_${id}`;
const month = 30 * 86_400_000;

/** After a restart of the app no answer can arrive any more. */
const readKept = (kept: unknown): EngineOrder | null => {
  const { stops, at } = read.object(kept);
  return typeof at === "number" ? { stops: stops === true, at, isUnderWay: false } : null;
};

export const useEngineOrder = (id: string) =>
  useLoad({
    key: keyOf(id),
    load: async ({ unfinished }) => readKept(await unfinished.left(kindOf(id))),
    freshFor: Infinity,
  }).data;

/** Remembers a command until its outcome is known. It is never sent again for that. */
export const useEngineOrders = () => {
  const { client, unfinished } = useServices();
  const queries = useQueryClient();
  return async <Reply>(id: string, stops: boolean, send: () => Promise<Reply>): Promise<Reply> => {
    const { stay } = client;
    const newest = () => queries.getQueryData<EngineOrder | null>(keyOf(id));
    const before = newest();
    const remember = (order: EngineOrder | null) => {
      if (stay.aborted) return;
      queries.setQueryData(keyOf(id), order);
      const kept = order ? unfinished.keep(kindOf(id), order, month) : unfinished.done(kindOf(id));
      kept.catch((error: unknown) => console.warn("engine order:", error));
    };
    const neverLeaves = hasNoNetwork();
    const order = { stops, at: serverNow(), isUnderWay: true };
    remember(order);
    // What was given since, on whatever page, tells its own outcome.
    const isNewest = () => newest()?.at === order.at;
    let reply: Reply;
    try {
      reply = await send();
    } catch (error) {
      // A refusal says nothing about an earlier command that got no answer.
      const earlier = before?.isUnderWay ? null : (before ?? null);
      if (isNewest()) remember(mayBeDone(error) && !neverLeaves ? { ...order, isUnderWay: false } : earlier);
      throw error;
    }
    if (!isNewest()) throw new TakenBack();
    remember(null);
    return reply;
  };
};
