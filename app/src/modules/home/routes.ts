import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const homePages = {
  "/home": shellPage(async () => (await import("./HomePage")).HomePage),
} satisfies FeaturePages;
