import { useLoad } from "@/core/data/useLoad";
import { deviceKey } from "@/modules/device/deviceQueries";
import type { DeviceLink } from "../board/BoardApi";
import type { Named } from "./LightApi";

export interface OfLight {
  link: DeviceLink;
  light: Named;
}

/** Effects, palettes and presets hardly change: the sheet doesn't ask for them each time it opens. */
export const useLightList = <T>({ link, light }: OfLight, what: string, load: () => Promise<T[]>) =>
  useLoad({ key: deviceKey(link.id, "light", light.id, what), load, freshFor: 5 * 60_000 });
