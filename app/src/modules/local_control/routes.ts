import { detailPage, type FeaturePages } from "@/core/navigation/Page";

// They ask for no right, which may have run out while the cloud is away: who may not control is told no token.
export const localControlPages = {
  "/localDevices": detailPage(async () => (await import("./LanDevicesPage")).LanDevicesPage),
  "/localDevices/:id": detailPage(async () => (await import("./LanDevicePage")).LanDevicePage),
} satisfies FeaturePages;
