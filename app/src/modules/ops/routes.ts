// An overview of the site's operations in figures, and an assistant for questions and commands in plain words.

import { whoMayAskAi } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const opsPages = {
  "/operations": detailPage(async () => (await import("./OperationsPage")).OperationsPage),
  "/opsAssistant": detailPage(async () => (await import("./OpsAssistantPage")).OpsAssistantPage, whoMayAskAi),
} satisfies FeaturePages;
