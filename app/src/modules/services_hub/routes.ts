import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const hubPages = {
  "/connect": detailPage(async () => (await import("./ConnectHubPage")).ConnectHubPage),
  "/services": shellPage(async () => (await import("./ServicesHubPage")).ServicesHubPage),
} satisfies FeaturePages;
