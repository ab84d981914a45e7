// The list of dashboards, what people choose for each, and how one opens. The app's own view and editor of a design
// are in `app_view`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

const single = shellPage(async () => (await import("./standard/routed")).SingleDashboardPage);

export const dashboardPages = {
  "/dashboard": single,
  "/dashboard/:id": single,
  "/dashboards": shellPage(async () => (await import("./grid/DashboardsPage")).DashboardsPage),
  "/dashboardView/:id": detailPage(async () => (await import("./open/DashboardViewPage")).DashboardViewPage),
  "/fullscreenDashboard/:id": shellPage(
    async () => (await import("./standard/routed")).FullscreenDashboardPage,
  ),
} satisfies FeaturePages;
