import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { idOf } from "@/widgets/idOf";

/**
 * Shows an entry in its list as it was saved: on a slow line the reload takes seconds. For a new one, `of` is the reply
 * with its id.
 */
export const showSaved = (queries: QueryClient, key: QueryKey, of: unknown, saved: object) =>
  queries.setQueryData<readonly object[]>(key, (all) => {
    const id = idOf(of);
    if (!all || id === undefined) return all;
    const entry = { ...saved, id };
    const isIt = (one: object) => idOf(one) === id;
    return all.some(isIt) ? all.map((one) => (isIt(one) ? entry : one)) : [...all, entry];
  });
