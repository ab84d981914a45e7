import { lazy, Suspense } from "react";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

// The directory is a first screen: the control page comes when somebody chooses a device.
const ControlPage = lazy(async () => ({
  default: (await import("@/modules/control/KestrinDeviceControlPage")).KestrinDeviceControlPage,
}));

export const DevicePane = ({ device }: { device: DeviceLite }) => (
  <Suspense>
    <ControlPage key={device.id} device={device} />
  </Suspense>
);
