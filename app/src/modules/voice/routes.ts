import { whoMayAskAi } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const voicePages = {
  "/aiVoice": detailPage(async () => (await import("./conversation/AiVoicePage")).AiVoicePage, whoMayAskAi),
  "/integrations": detailPage(async () => (await import("./links/IntegrationsPage")).IntegrationsPage),
} satisfies FeaturePages;
