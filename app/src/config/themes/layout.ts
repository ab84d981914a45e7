import { useCallback, useSyncExternalStore } from "react";
import { gridColumns } from "./Ks";

/** Whether a media query matches, updated while the view is on screen. */
const useMedia = (query: string): boolean => {
  const subscribe = useCallback(
    (listener: () => void) => {
      const media = matchMedia(query);
      media.addEventListener("change", listener);
      return () => media.removeEventListener("change", listener);
    },
    [query],
  );
  return useSyncExternalStore(subscribe, () => matchMedia(query).matches);
};

// The height is the screen's, not the window's: an open keyboard makes the window low, and a page that
// rearranged itself then would take the field away from under the fingers.
const tablet = "(min-width: 600px) and (min-device-height: 600px)";

export const useTabletDevice = (): boolean => useMedia(tablet);

// An open keyboard can make an upright device's window wider than high; its screen stays upright.
const landscape = "(orientation: landscape) and (min-device-aspect-ratio: 1/1)";

export const useLandscape = (): boolean => useMedia(landscape);

/** Room for a list and its detail side by side. */
export const useSplitView = (): boolean => useMedia(`${tablet} and ${landscape}`);

/** `Ks.gridColumns` for the window. Where CSS can count the columns, KsTileGrid doesn't need it. */
export const useGridColumns = (counts?: Parameters<typeof gridColumns>[1]): number => {
  const large = useMedia("(min-width: 1080px)");
  const medium = useMedia("(min-width: 720px)");
  return gridColumns(large ? 1080 : medium ? 720 : 0, counts);
};
