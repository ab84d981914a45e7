import { webAppLink } from "@/modules/connect_shared/webApp";
import { path } from "@/utils/requests";

/** The same design as the web application draws it. */
export const ownDesignLink = (dashboardId: string, title: string) =>
  webAppLink(path`/dashboards/${dashboardId}`, title);
