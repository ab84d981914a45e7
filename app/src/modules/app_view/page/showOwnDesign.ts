import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";

/** The same design as the web application draws it, in place of the app's view. */
export const showOwnDesign = (id: string, name: string) =>
  navigateTo(pathTo("/dashboardView/:id", { id, name, own: 1 }), { replace: true });
