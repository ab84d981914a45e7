// Recipes, which run step by step for a batch, and the batches under way. How well the machines work is in
// `production`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const recipePages = {
  "/recipes": detailPage(async () => (await import("./RecipePage")).RecipePage),
} satisfies FeaturePages;
