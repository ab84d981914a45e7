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
