import { badRequest, bodyOf, BrandRefusal, type Simulator } from "../../area";
import type { Held, People } from "../people/people";

export const NO_LIMIT = -1;

/** Counts the things for which `isOwn` is true. */
type Count = (isOwn: (thing: Held) => boolean) => number;

/**
 * The plan's limits for each kind of thing, for the company and for every home. Each feature adds the quotas of its own
 * things.
 */
export function createPlan({ controls }: Simulator, people: People) {
  const quotas = new Map<string, { limit: number; count: Count }>();
  const used = (count: Count, by: Held = people.company) => count((thing) => people.share(by, thing));

  const setLimit = (name: string, limit: number) => {
    const quota = quotas.get(name);
    if (!quota) throw badRequest(`The plan has no quota of ${name}`);
    quota.limit = limit;
  };

  // `{dashboards: 4}`: the limits from now on, -1 for none.
  controls.post("/limits", async (request) => {
    for (const [name, limit] of Object.entries(await bodyOf(request))) {
      if (typeof limit !== "number") throw badRequest(`The limit of ${name} is not a number`);
      setLimit(name, limit);
    }
    return request.json({});
  });

  return {
    id: "business",
    name: "Business",
    setLimit,
    /** Every quota by its name. */
    meters: () =>
      Object.fromEntries([...quotas].map(([name, { limit, count }]) => [name, { used: used(count), limit }])),

    quota(name: string, limit: number, count: Count) {
      const quota = { limit, count };
      quotas.set(name, quota);
      const usage = (by?: Held) => ({ used: used(count, by), limit: quota.limit });
      return {
        usage,
        /** Refuses with 402 unless the plan has room for one more. */
        demandRoom(by: Held) {
          const { used, limit } = usage(by);
          if (limit > NO_LIMIT && used >= limit)
            throw new BrandRefusal(402, "quota_exceeded", { quota: name, used, limit });
        },
      };
    },
  };
}
