// Spoken commands, a spoken conversation with the assistant, and links with other voice assistants. The assistant for
// typed questions is in `ops`.

import { whoMayAskAi } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const voicePages = {
  "/aiVoice": detailPage(async () => (await import("./conversation/AiVoicePage")).AiVoicePage, whoMayAskAi),
  "/integrations": detailPage(async () => (await import("./links/IntegrationsPage")).IntegrationsPage),
} satisfies FeaturePages;
