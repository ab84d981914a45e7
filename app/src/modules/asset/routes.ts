// The platform's assets, to look at. The rooms and groups that people make for their devices are in `device`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const assetPages = {
  "/assets": shellPage(async () => (await import("./KestrinAssetsPage")).KestrinAssetsPage),
  "/assets/asset/:id": detailPage(async () => (await import("./AssetDetailsPage")).AssetDetailsPage),
} satisfies FeaturePages;
