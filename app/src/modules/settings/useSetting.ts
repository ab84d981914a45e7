import { useStore } from "zustand";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import type { StoredSetting } from "@/utils/services/StoredSetting";

/** A setting of this phone as a load, so that a store that can't be read never shows as the defaults. */
export function useSetting<Config extends object>(
  name: string,
  setting: StoredSetting<Config>,
): Load<Config> {
  const config = useStore(setting.config);
  const load = useLoad({ key: ["phoneSetting", name], load: () => setting.load().then(() => true) });
  return { ...load, data: load.data ? config : undefined };
}
