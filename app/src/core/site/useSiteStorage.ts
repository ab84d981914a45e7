import type { OvStorage } from "@kestrin/client";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";

/** The storage for the devices of the current site: each site has its own. */
export const useSiteStorage = (): Pick<OvStorage, "getItem" | "setItem"> => {
  const { storage, site } = useServices();
  const here = useStore(site.here)?.id;
  const nameOf = (name: string) => name + (here ? `_${here}` : "");
  return {
    getItem: (name) => storage.getItem(nameOf(name)),
    setItem: (name, text) => storage.setItem(nameOf(name), text),
  };
};
