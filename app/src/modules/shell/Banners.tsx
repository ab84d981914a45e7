import { pause } from "@kestrin/client";
import { lazy, Suspense, useState, type ComponentType, type ReactNode } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
// Not loaded lazily: a start without network shows it at once, and can't load more files.
import { CloudBanner } from "@/modules/local_control/CloudBanner";

const askAgainAfter = 20_000;

// Retries, because a browser can't load it while it is offline, and the page below must not fail because of that.
const SiteBanner = lazy(async function load(): Promise<{ default: ComponentType }> {
  try {
    return { default: (await import("@/modules/company/switcher/SiteBanner")).SiteBanner };
  } catch {
    await pause(askAgainAfter);
    return load();
  }
});

/** The banners above every page. */
export const Banners = () => {
  const { site, cloudStatus } = useServices();
  return (
    <>
      <Since needed={useStore(site.here) !== undefined}>
        <SiteBanner />
      </Since>
      <Since needed={!useStore(cloudStatus.reachable)}>
        <CloudBanner />
      </Since>
    </>
  );
};

/** Loads a banner when it is first needed. From then on the banner shows and hides itself. */
const Since = ({ needed, children }: { needed: boolean; children: ReactNode }) => {
  const [wasNeeded, setWasNeeded] = useState(false);
  if (needed && !wasNeeded) setWasNeeded(true);
  return <Suspense>{wasNeeded && children}</Suspense>;
};
