// Automations, which the backend runs by itself: their list, editor, runs and ideas. Scenes, which people run with a
// tap, are in `scenes`.

import { detailPage, smartHubTab, type FeaturePages } from "@/core/navigation/Page";

const list = () => import("./list/KestrinAutomationsPage");
const editor = detailPage(async () => (await import("./editor/AutomationEditorPage")).AutomationEditorPage);

export const automationPages = {
  "/automations": detailPage(async () => (await list()).KestrinAutomationsPage),
  "/automations/edit/:id": editor,
  "/automations/new": editor,
  "/smart/automations": smartHubTab(async () => (await list()).AutomationsTab),
} satisfies FeaturePages;
