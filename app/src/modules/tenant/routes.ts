// The platform's tenants, for administrators. Their customers are in `customer`, and the user's own company is in
// `company`.

import { administrators } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const tenantPages = {
  "/tenants": detailPage(async () => (await import("./TenantsPage")).TenantsPage, administrators),
  "/tenants/tenant/:id": detailPage(
    async () => (await import("./TenantDetailsPage")).TenantDetailsPage,
    administrators,
  ),
} satisfies FeaturePages;
