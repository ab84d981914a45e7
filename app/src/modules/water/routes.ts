// Tanks, flow meters and the pumps that the server runs by them, with their history, alerts and bill.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const waterPages = {
  "/water": detailPage(async () => (await import("./WaterPage")).WaterPage),
} satisfies FeaturePages;
