import { useMedia, useTabletDevice } from "@/config/themes";

// An open keyboard can make an upright phone's window wider than high; its screen stays upright.
const landscape = "(orientation: landscape) and (min-device-aspect-ratio: 1/1)";

export const useEntityColumns = (): number => {
  const tablet = useTabletDevice();
  const wide = useMedia(landscape);
  if (tablet) return wide ? 5 : 4;
  return wide ? 4 : 2;
};
