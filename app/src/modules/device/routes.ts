// Devices: their list with rooms and groups, their details and history, and the switches that other features share.
// The page to control one is in `control`, its own settings are in `device_config`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

const devicesList = async () => (await import("./profiles/DevicesListPage")).DevicesListPage;

export const devicePages = {
  "/deviceList": shellPage(devicesList),
  "/devices": shellPage(async () => (await import("./directory/KestrinDevicesPage")).KestrinDevicesPage),
  "/devices/device/:id": detailPage(
    async () => (await import("./details/DeviceDetailsPage")).DeviceDetailsPage,
  ),
  "/devices/device/:id/history": detailPage(
    async () => (await import("./history/DeviceHistoryPage")).DeviceHistoryPage,
  ),
  "/devices/deviceList": detailPage(devicesList),
  "/devicesPage": shellPage(async () => (await import("./profiles/DevicesPage")).DevicesPage),
} satisfies FeaturePages;
