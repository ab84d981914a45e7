import type { OvStorage } from "@kestrin/client";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";

/** What this phone keeps of the devices of the site that people work in: each has its own. */
export const useSiteStorage = (): Pick<OvStorage, "getItem" | "setItem"> => {
  const { storage, site } = useServices();
  const here = useStore(site.here)?.id;
  const nameOf = (name: string) => name + (here ? `_${here}` : "");
  return {
    getItem: (name) => storage.getItem(nameOf(name)),
    setItem: (name, text) => storage.setItem(nameOf(name), text),
  };
};
