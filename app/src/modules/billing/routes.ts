// The company's plan, and how much of it is used. What energy costs is in `energy`.

import { companyUsers } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const billingPages = {
  "/billing": detailPage(async () => (await import("./BillingPage")).BillingPage, companyUsers),
} satisfies FeaturePages;
