import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const devicePages = {
  "/deviceList": shellPage(async () => (await import("./directory/KestrinDevicesPage")).KestrinDevicesPage),
  "/devices": shellPage(async () => (await import("./directory/KestrinDevicesPage")).KestrinDevicesPage),
  "/devicesPage": shellPage(async () => (await import("./directory/KestrinDevicesPage")).KestrinDevicesPage),
  "/home": shellPage(async () => (await import("./directory/KestrinDevicesPage")).KestrinDevicesPage),
} satisfies FeaturePages;
