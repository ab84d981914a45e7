import type { QueryClient } from "@tanstack/react-query";
import type { Services } from "@/core/context/services";
import { fetchDesigned } from "@/modules/app_view/design/useAppDesign";
import { pathTo, type Path } from "@/utils/paths";
import type { DashboardCustomization } from "../choices/DashboardCustomization";
import type { ListedDashboard } from "../ListedDashboard";
import { opensAsDesign } from "./opensAsDesign";

/** @public The path that a tap on a dashboard opens, by this user's choice for it. Never fails. */
export const dashboardPath = async (
  context: Pick<Services, "client" | "offlineCache"> & { readonly queries: QueryClient },
  { id, name: title }: Pick<ListedDashboard, "id" | "name">,
  { name, opensAs = "auto" }: Partial<DashboardCustomization> = {},
): Promise<Path> => {
  if (opensAs === "own") return pathTo("/dashboardView/:id", { id, name: name ?? title, own: 1 });
  const { stay } = context.client;
  // With "app" chosen, that view explains why it can't show the dashboard.
  return opensAs === "app" ||
    (await opensAsDesign(context, id, opensAs, () => fetchDesigned(context, id, stay)))
    ? pathTo("/dashboardView/:id", { id, name })
    : pathTo("/dashboard", { id, title: name ?? title });
};
