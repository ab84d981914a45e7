// The user's own company: its people and their access, its sites, settings and stored data. The platform's customers
// and tenants are in `customer` and `tenant`.

import { companyUsers } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

/**
 * Pairs each path with companyUsers and a function that imports the page when it is called, so a
 * page's code is not loaded together with this table. The import paths are written out as literals
 * because bundlers need them to split the code. With satisfies the entries are checked against
 * FeaturePages while the type keeps the exact paths. The :id in the access path is filled in by
 * personActions through pathTo.
 */
export const companyPages = {
  "/company": detailPage(async () => (await import("./CompanyPage")).CompanyPage, companyUsers),
  "/company/activity": detailPage(
    async () => (await import("./activity/CompanyActivityPage")).CompanyActivityPage,
    companyUsers,
  ),
  "/company/people": detailPage(
    async () => (await import("./people/CompanyPeoplePage")).CompanyPeoplePage,
    companyUsers,
  ),
  "/company/people/:id/access": detailPage(
    async () => (await import("./access/PersonAccessPage")).PersonAccessPage,
    companyUsers,
  ),
  "/company/settings": detailPage(
    async () => (await import("./settings/CompanySettingsPage")).CompanySettingsPage,
    companyUsers,
  ),
  "/company/data": detailPage(
    async () => (await import("./data/CompanyDataPage")).CompanyDataPage,
    companyUsers,
  ),
  "/company/sites": detailPage(
    async () => (await import("./sites/CompanySitesPage")).CompanySitesPage,
    companyUsers,
  ),
  "/company/sites/dashboards": detailPage(
    async () => (await import("./sites/SiteDashboardsPage")).SiteDashboardsPage,
    companyUsers,
  ),
} satisfies FeaturePages;
