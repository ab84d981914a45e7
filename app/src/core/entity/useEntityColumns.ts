/*
 * Picks a grid's columns: 5 or 4 on tablets, otherwise 4 or 2, the larger in landscape.
 */
import { useLandscape, useTabletDevice } from "@/config/themes";

export const useEntityColumns = (): number => {
  const tablet = useTabletDevice();
  const wide = useLandscape();
  if (tablet) return wide ? 5 : 4;
  return wide ? 4 : 2;
};
