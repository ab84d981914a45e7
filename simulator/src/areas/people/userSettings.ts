import { bodyOf, type Simulator } from "../../area";
import type { JsonRecord } from "../../json";

/** What each user's apps store on the platform. A change only replaces the members that it contains. */
export function userSettingsArea({ http, caller }: Simulator) {
  const all = new Map<string, Record<string, unknown>>();
  const of = (userId: string) => all.get(userId) ?? {};
  const set = (userId: string, members: JsonRecord) => void all.set(userId, { ...of(userId), ...members });

  http.get("/api/user/settings", (request) => request.json(of(caller(request).userId)));
  http.put("/api/user/settings", async (request) => {
    const { userId } = caller(request);
    set(userId, await bodyOf(request));
    return request.body(null, 200);
  });

  return { of, set };
}
