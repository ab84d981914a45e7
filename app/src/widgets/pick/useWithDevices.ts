import { showSnack } from "@/config/themes";
import { useAction, type Action, type ActionOptions } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useIsOpen } from "@/utils/useIsOpen";

/** The form starts with one of them. */
export type SomeDevices = readonly [DeviceLite, ...DeviceLite[]];

interface Options<About> extends Pick<ActionOptions<About, void>, "idOf" | "oneAtATime"> {
  /** The message if there are no devices. Without it, the form opens anyway. */
  readonly none?: string;
  readonly failed?: string;
}

/** Opens a form that starts with the user's devices, once they are loaded, unless people have left the page. */
export function useWithDevices<About = void>(
  open: (devices: SomeDevices, about: About) => unknown,
  options: Options<About> & { readonly none: string },
): Action<About>;
export function useWithDevices(open: (devices: readonly DeviceLite[]) => unknown): Action<void>;
export function useWithDevices<About>(
  open: (devices: SomeDevices, about: About) => unknown,
  { none, failed, ...options }: Options<About> = {},
) {
  const isOpen = useIsOpen();
  return useAction<About>({
    ...options,
    async run(about, services) {
      const devices = await fetchDevicesEverywhere(services, { pageSize: 200 });
      if (!isOpen.current) return;
      if (none !== undefined && devices.length === 0) showSnack(none);
      else open(devices as unknown as SomeDevices, about);
    },
    failed: failed ?? (() => S.dvLoadFailed),
  });
}
