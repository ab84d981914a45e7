import { lazy, Suspense, useState, type ComponentType, type ReactNode } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
// A start without network shows it at once, and has no time for more files.
import { CloudBanner } from "@/modules/local_control/CloudBanner";
import { untilItComes } from "@/utils/untilItComes";

// A browser without any network can't fetch a banner, and the page under it must not fall for that.
const later = (load: () => Promise<ComponentType>) =>
  lazy(async () => ({ default: await untilItComes(load) }));

const SiteBanner = later(async () => (await import("@/modules/company/switcher/SiteBanner")).SiteBanner);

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
