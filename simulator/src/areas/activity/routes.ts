/*
 * Serves the feed to a signed-in caller, filtered by kind and paged by a time that the client
 * takes from `nextBefore` of the previous answer.
 */
import { badRequest } from "../../area";
import type { Ground } from "../../ground";

const MOST = 200;

/** The feed of all devices, as the brand backend hands it out. */
export function activityFeedArea({ brand, caller, activity }: Ground) {
  brand.get("/api/devices/activity", (request) => {
    const account = caller(request);
    const query = request.req.query();
    const [limit, before] = [Number(query.limit ?? 40), Number(query.before ?? Infinity)];
    // Infinity is allowed for `before` and means the newest page. A limit of 0 or 2.5 is refused,
    // but 500 is quietly lowered to 200.
    if (!Number.isInteger(limit) || limit < 1 || Number.isNaN(before))
      throw badRequest("Invalid limit or cursor");
    const kinds = query.kinds ? query.kinds.split(",") : undefined;
    return request.json(activity.page(account, { kinds, before, limit: Math.min(limit, MOST) }));
  });
  return {};
}
