// Devices controlled over the local network while the cloud is away. Control through the cloud is in `control`.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

// These pages ask for no right, which can't be checked while the cloud is away. Users who may not control devices get
// no tokens.
export const localControlPages = {
  "/localDevices": detailPage(async () => (await import("./LanDevicesPage")).LanDevicesPage),
  "/localDevices/:id": detailPage(async () => (await import("./LanDevicePage")).LanDevicePage),
} satisfies FeaturePages;
