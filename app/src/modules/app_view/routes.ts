// A dashboard's design as the app itself shows and edits it. The list of dashboards, and their other forms, are in
// `dashboard`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";
import { KestrinPermissions } from "@/utils/permissions";

export const appViewPages = {
  "/appView/:id": detailPage(async () => (await import("./page/AppViewPage")).AppViewPage),
  "/appView/:id/edit": detailPage(
    async () => (await import("./editor/page/AppEditorPage")).AppEditorPage,
    ({ user }) => KestrinPermissions.dash(user, "edit"),
  ),
  "/appView/:id/widget/:widgetId": detailPage(
    async () => (await import("./detail/WidgetDetailPage")).WidgetDetailPage,
  ),
} satisfies FeaturePages;
