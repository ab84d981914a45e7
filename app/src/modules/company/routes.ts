import { companyUsers } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const companyPages = {
  "/company": detailPage(async () => (await import("./CompanyPage")).CompanyPage, companyUsers),
} satisfies FeaturePages;
