import type { QueryClient } from "@tanstack/react-query";
import { inTime } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { readAppDesign } from "@/modules/app_view/design/AppDesign";
import { DesignCache } from "@/modules/app_view/design/DesignCache";
import { designKey } from "@/modules/app_view/design/useAppDesign";
import type { DashboardOpensAs } from "../choices/DashboardCustomization";

type Needs = Pick<Services, "offlineCache"> & { readonly queries: QueryClient };
/** Gives nothing for a dashboard that isn't there any more. */
type Loader = () => Promise<{ readonly configuration: unknown } | null | undefined>;

const question = "is there one";
const limit = 8000;

/** Whether a dashboard opens in `KestrinDashboardView`. A failure gives false, and is not remembered. */
export const opensAsDesign = async (
  { queries, offlineCache }: Needs,
  id: string,
  opensAs: DashboardOpensAs,
  loader: Loader,
): Promise<boolean> => {
  if (opensAs === "standard" || opensAs === "own") return opensAs === "own";
  const find = async () => {
    const dashboard = (await DesignCache.get(offlineCache, id)) ?? (await inTime(loader(), limit));
    return readAppDesign(dashboard?.configuration) !== undefined;
  };
  // Below the design's own key, so that whatever clears the design after a save clears this too.
  return queries
    .fetchQuery({ queryKey: [...designKey(id), question], queryFn: find, staleTime: Infinity })
    .catch(() => false);
};

/** For a refresh: a dashboard may have got a design somewhere else. */
export const forgetWhatOpensAsDesign = (queries: QueryClient) =>
  queries.removeQueries({ predicate: ({ queryKey }) => queryKey.at(-1) === question });
