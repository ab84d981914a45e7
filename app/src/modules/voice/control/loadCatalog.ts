import type { Services } from "@/core/context/services";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import type { Catalog } from "./commandOf";

/** Starts to load at once, while people still speak. After a failure the next call tries again. */
function ahead<T>(load: () => Promise<T>): () => Promise<T> {
  let loading: Promise<T> | undefined;
  const begin = () => {
    loading = load();
    loading.catch(() => (loading = undefined));
    return loading;
  };
  void begin();
  return () => loading ?? begin();
}

export const loadCatalog = (services: Services): Catalog => ({
  devices: ahead(() => fetchDevicesEverywhere(services)),
  scenes: ahead(() => SceneApi.list(services.backend)),
});
