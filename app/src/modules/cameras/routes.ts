// Cameras: live video, recordings, and the pictures taken at an alarm.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const cameraPages = {
  "/cameras": detailPage(async () => (await import("./CamerasPage")).CamerasPage),
  "/cameras/:id": detailPage(async () => (await import("./CameraPage")).CameraAtAddress),
} satisfies FeaturePages;
