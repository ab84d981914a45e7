import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const homesPages = {
  "/homeSecurity": detailPage(async () => (await import("./security/SecurityPage")).SecurityPage),
  "/homes": detailPage(async () => (await import("./sharing/HomesPage")).HomesPage),
} satisfies FeaturePages;
