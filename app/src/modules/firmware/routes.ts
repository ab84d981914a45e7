import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const firmwarePages = {
  "/localUpdate": detailPage(async () => (await import("./local/LocalUpdatePage")).LocalUpdateAtAddress),
  "/ota": shellPage(async () => (await import("./cloud/OtaPage")).OtaPage),
} satisfies FeaturePages;
