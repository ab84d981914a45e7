import { openLayer } from "@/config/themes";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { SwapDeviceSheet } from "./SwapDeviceSheet";

/** Puts one device in another's place in all automations and scenes. True when that was done. */
export const showSwapDevice = async ({ from }: { from?: DeviceLite } = {}): Promise<boolean> =>
  (await openLayer<boolean>((layer) => <SwapDeviceSheet layer={layer} from={from} />)) === true;
