/*
 * Shows the sign-in page at the start address and at `/login`, and imports it on demand.
 */
import { outerPage, type FeaturePages } from "@/core/navigation/Page";

export const signInPages = {
  "/": outerPage(async () => (await import("./pages/LoginPage")).LoginPage),
  "/login": outerPage(async () => (await import("./pages/LoginPage")).LoginPage),
} satisfies FeaturePages;
