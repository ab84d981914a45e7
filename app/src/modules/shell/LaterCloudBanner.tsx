import { lazy, Suspense, useState } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";

// A browser without any network can't fetch it, and the page under it must not fall for that.
const CloudBanner = lazy(() =>
  import("@/modules/local_control/CloudBanner").then(
    (code) => ({ default: code.CloudBanner }),
    () => ({ default: () => <></> }),
  ),
);

/** The banner comes when the cloud first goes. From then on it opens and closes by itself. */
export const LaterCloudBanner = () => {
  const reachable = useStore(useServices().cloudStatus.reachable);
  const [isNeeded, setNeeded] = useState(false);
  if (!reachable && !isNeeded) setNeeded(true);
  return <Suspense>{isNeeded && <CloudBanner />}</Suspense>;
};
