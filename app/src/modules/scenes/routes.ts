// Scenes: actions that run together on one tap. What runs by itself is in `automation`.

import { detailPage, smartHubTab, type FeaturePages } from "@/core/navigation/Page";

const editor = detailPage(async () => (await import("./editor/SceneEditorPage")).SceneEditorPage);

export const scenePages = {
  "/smart": smartHubTab(async () => (await import("./KestrinScenesPage")).KestrinScenesPage),
  "/smart/newScene": editor,
  "/smart/scene/:id": editor,
} satisfies FeaturePages;
