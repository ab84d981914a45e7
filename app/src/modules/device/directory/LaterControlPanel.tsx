import { lazy, Suspense, type ComponentProps } from "react";

const Panel = lazy(async () => ({ default: (await import("../DeviceControlPanel")).DeviceControlPanel }));

/** The directory is a first screen: the panel and its local network come when somebody opens a device. */
export const LaterControlPanel = (props: ComponentProps<typeof Panel>) => (
  <Suspense>
    <Panel {...props} />
  </Suspense>
);
