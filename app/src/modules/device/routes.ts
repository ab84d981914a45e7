import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const devicePages = {
  "/deviceList": shellPage(async () => (await import("./DeviceListPage")).DeviceListPage),
  "/devices": shellPage(async () => (await import("./DeviceListPage")).DeviceListPage),
  "/devicesPage": shellPage(async () => (await import("./DeviceListPage")).DeviceListPage),
  "/home": shellPage(async () => (await import("./DeviceListPage")).DeviceListPage),
} satisfies FeaturePages;
