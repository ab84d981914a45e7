import { pause } from "@kestrin/client";
import { lazy, Suspense, useState, type ComponentType, type ReactNode } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
// A start without network shows it at once, and has no time for more files.
import { CloudBanner } from "@/modules/local_control/CloudBanner";

const askAgainAfter = 20_000;

// A browser without any network can't fetch it, and the page under it must not fall for that.
const SiteBanner = lazy(async function load(): Promise<{ default: ComponentType }> {
  try {
    return { default: (await import("@/modules/company/switcher/SiteBanner")).SiteBanner };
  } catch {
    await pause(askAgainAfter);
    return load();
  }
});

/** What stands above every page. */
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

/** A banner comes when it is first needed. From then on it opens and closes by itself. */
const Since = ({ needed, children }: { needed: boolean; children: ReactNode }) => {
  const [wasNeeded, setWasNeeded] = useState(false);
  if (needed && !wasNeeded) setWasNeeded(true);
  return <Suspense>{wasNeeded && children}</Suspense>;
};
