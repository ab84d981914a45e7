import { lazy, Suspense } from "react";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

// Loaded on demand: the directory is one of the first screens, and needs this only once a device is chosen.
const ControlPage = lazy(async () => ({
  default: (await import("@/modules/control/KestrinDeviceControlPage")).KestrinDeviceControlPage,
}));

export const DevicePane = ({ device }: { device: DeviceLite }) => (
  <Suspense>
    <ControlPage key={device.id} device={device} />
  </Suspense>
);
