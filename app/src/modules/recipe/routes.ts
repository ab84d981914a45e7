import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const recipePages = {
  "/recipes": detailPage(async () => (await import("./RecipePage")).RecipePage),
} satisfies FeaturePages;
