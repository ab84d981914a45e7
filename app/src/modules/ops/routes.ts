import { whoMayAskAi } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const opsPages = {
  "/operations": detailPage(async () => (await import("./OperationsPage")).OperationsPage),
  "/opsAssistant": detailPage(async () => (await import("./OpsAssistantPage")).OpsAssistantPage, whoMayAskAi),
} satisfies FeaturePages;
