/*
 * Checks which destinations the navigation offers for a role and a server's layout. Each row holds
 * a description, the role, the layout and the expected bar, written as one string of titles and
 * paths. Comparing the joined string checks order, titles and paths at once.
 */
import type { Authority, PageLayout } from "@kestrin/client";
import { expect, test } from "vitest";
import { navigationItems } from "./navigationItems";

/**
 * Only `id` is required; a row adds just the fields that matter to it.
 */
const page = (id: PageLayout["id"], rest: Partial<PageLayout> = {}): PageLayout => ({ id, ...rest });

// An undefined layout and an empty one both lead to the defaults of the role. In the row with
// `dashboards` twice, it is expected once, at its first place. Among the server's own pages, an
// unlisted path, a link that isn't http or https and a page without any target are left out, while
// the ids and links that remain are percent-encoded.
test.each<[string, Authority | undefined, PageLayout[] | undefined, string]>([
  ["a system administrator", "SYS_ADMIN", undefined, "Home /home, More /more"],
  [
    "a tenant administrator",
    "TENANT_ADMIN",
    undefined,
    "Home /home, Alarms /alarms, Devices /devices, Customers /customers, Assets /assets, Audit logs /auditLogs, More /more",
  ],
  [
    "a customer",
    "CUSTOMER_USER",
    undefined,
    "Home /home, Alarms /alarms, Devices /devices, Notifications /notifications, More /more",
  ],
  ["an empty layout", "SYS_ADMIN", [], "Home /home, More /more"],
  [
    "a layout",
    "CUSTOMER_USER",
    [page("dashboards"), page("device_list", { label: "Pumps" }), page("dashboards")],
    "Dashboards /dashboards, Pumps /deviceList, More /more",
  ],
  [
    "pages of the server's own",
    "CUSTOMER_USER",
    [
      page("undefined", { label: "Plant", dashboardId: "d/1" }),
      page("undefined", { label: "Fleet", path: "/fleet" }),
      page("undefined", { label: "Kinds", path: "/devicesPage" }),
      page("undefined", { label: "Manual", url: "https://help.example/a?b=c" }),
      page("undefined", { label: "Trap", url: "javascript:alert(1)" }),
      page("undefined", { label: "Lost", path: "/nowhere" }),
      page("undefined", { label: "Nothing" }),
    ],
    "Plant /dashboard/d%2F1, Fleet /fleet, Kinds /devicesPage, Manual /url/https%3A%2F%2Fhelp.example%2Fa%3Fb%3Dc, More /more",
  ],
  ["a layout without a usable page", "SYS_ADMIN", [page("undefined")], "Home /home, More /more"],
])("the navigation of %s", (_, authority, layout, expected) => {
  // Titles are functions, so they are called to compare the texts people would see.
  const items = navigationItems(authority, layout);
  expect(items.map(({ path, title }) => `${title()} ${path}`).join(", ")).toBe(expected);
});
