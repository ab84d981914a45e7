import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";

/** Replaces the app's view by the same design as the web application draws it. */
export const showOwnDesign = (id: string, name: string) =>
  navigateTo(pathTo("/dashboardView/:id", { id, name, own: 1 }), { replace: true });
