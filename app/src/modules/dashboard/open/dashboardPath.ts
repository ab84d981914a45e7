import type { QueryClient } from "@tanstack/react-query";
import type { Services } from "@/core/context/services";
import { pathTo, type Path } from "@/utils/paths";
import type { DashboardCustomization } from "../choices/DashboardCustomization";
import { DashboardApi } from "../DashboardApi";
import type { ListedDashboard } from "../ListedDashboard";
import { opensAsDesign } from "./opensAsDesign";

/** @public The path that a tap on a dashboard opens, by this user's choice for it. Never fails. */
export const dashboardPath = async (
  context: Pick<Services, "client" | "offlineCache"> & { readonly queries: QueryClient },
  { id, name: title }: Pick<ListedDashboard, "id" | "name">,
  { name, opensAs = "auto" }: Partial<DashboardCustomization> = {},
): Promise<Path> => {
  const isDesign = await opensAsDesign(context, id, opensAs, () => DashboardApi.get(context, id));
  if (opensAs === "own") return pathTo("/dashboardView/:id", { id, name: name ?? title, own: 1 });
  // With "app" chosen, that view explains why it can't show the dashboard.
  return isDesign || opensAs === "app"
    ? pathTo("/dashboardView/:id", { id, name })
    : pathTo("/dashboard", { id, title: name ?? title });
};
