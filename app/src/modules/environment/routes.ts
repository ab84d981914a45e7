import { whoMayOpen } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const environmentPages = {
  "/environment": detailPage(
    async () => (await import("./EnvironmentPage")).EnvironmentPage,
    whoMayOpen("environment"),
  ),
} satisfies FeaturePages;
