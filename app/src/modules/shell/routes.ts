import { outerPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const shellPages = {
  "/login/updateRequired": outerPage(async () => (await import("./UpdateRequiredPage")).UpdateRequiredPage),
  "/more": shellPage(async () => (await import("./MorePage")).MorePage),
  "/updateRequired": outerPage(async () => (await import("./UpdateRequiredPage")).UpdateRequiredPage),
} satisfies FeaturePages;
