import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const activityPages = {
  "/activity": shellPage(async () => (await import("./ActivityPage")).ActivityPage),
} satisfies FeaturePages;
