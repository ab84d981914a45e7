import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const assetPages = {
  "/assets": shellPage(async () => (await import("./KestrinAssetsPage")).KestrinAssetsPage),
  "/assets/asset/:id": detailPage(async () => (await import("./AssetDetailsPage")).AssetDetailsPage),
} satisfies FeaturePages;
