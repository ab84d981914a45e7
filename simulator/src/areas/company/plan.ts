import { badRequest, bodyOf, BrandRefusal, type Simulator } from "../../area";

export const NO_LIMIT = -1;

/** The company's plan, and how much of each thing it allows. Each feature brings the quotas of its own things. */
export function createPlan({ controls }: Simulator) {
  const quotas = new Map<string, { limit: number; count: () => number }>();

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
      Object.fromEntries([...quotas].map(([name, { limit, count }]) => [name, { used: count(), limit }])),

    /** `count` says how many there are now. */
    quota(name: string, limit: number, count: () => number) {
      const quota = { limit, count };
      quotas.set(name, quota);
      const usage = () => ({ used: count(), limit: quota.limit });
      return {
        usage,
        /** Refuses with 402 unless the plan has room for so many more. */
        demandRoom(more = 1) {
          const { used, limit } = usage();
          if (limit > NO_LIMIT && used + more > limit)
            throw new BrandRefusal(402, "quota_exceeded", { quota: name, used, limit });
        },
      };
    },
  };
}
