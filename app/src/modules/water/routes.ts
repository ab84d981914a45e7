import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const waterPages = {
  "/water": detailPage(async () => (await import("./WaterPage")).WaterPage),
} satisfies FeaturePages;
