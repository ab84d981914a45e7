import { nextPageLink, pageQuery, type OrvantaClient, type PageLink } from "@kestrin/client";
import type { ListPage } from "@/core/data/usePages";
import { allPages } from "@/utils/allPages";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { ListedDashboard } from "./ListedDashboard";

type Client = Pick<OrvantaClient, "get" | "getAuthUser">;

/** @public The key above all queries that list dashboards. Invalidate it when one is made, renamed or deleted. */
export const dashboardsKey = ["dashboards"] as const;

export const DashboardsQueryCtrl = {
  first: (textSearch = ""): PageLink => ({ pageSize: 20, page: 0, textSearch }),
  next: (link: PageLink): PageLink => nextPageLink(link),
};

/** One page of the dashboards that are meant for phones, without any broken records. */
export const FetchDashboardsUseCase = async (
  client: Client,
  link: PageLink,
): Promise<ListPage<ListedDashboard, PageLink>> => {
  const user = client.getAuthUser();
  // The platform has no list of dashboards for system administrators.
  if (user?.authority === "SYS_ADMIN") return { items: [], next: undefined };
  const address =
    user?.authority === "TENANT_ADMIN"
      ? "/api/tenant/dashboards"
      : path`/api/customer/${user?.customerId ?? ""}/dashboards`;
  const query = { ...pageQuery(link), mobile: "true" };
  const reply = read.objectOrFail(await client.get(address, { query }));
  const data = read.listIn(reply, "data");
  return {
    items: read.records(data, ListedDashboard.fromJson),
    next: reply["hasNext"] === true && data.length > 0 ? DashboardsQueryCtrl.next(link) : undefined,
  };
};

// Without an order the server may leave some out from one page to the next.
const byTitle = { property: "title", direction: "ASC" } as const;

/** The grid sorts and searches by each user's own names, pins and tags, so it needs all dashboards. */
export const fetchAllDashboards = (client: Client): Promise<ListedDashboard[]> =>
  allPages(
    async (page) => {
      const link = { pageSize: 200, page, sortOrder: byTitle };
      const { items, next } = await FetchDashboardsUseCase(client, link);
      return { data: items, hasNext: next !== undefined };
    },
    ({ id }) => id,
  );
