import { isPhone } from "./phone";

export interface Position {
  readonly latitude: number;
  readonly longitude: number;
  /** In metres. */
  readonly accuracy: number;
}

/** `blocked`: the system won't ask people again; only its settings can allow it. */
export type PositionAccess = "granted" | "refused" | "blocked";

interface Wish {
  /** By satellite, which takes longer and costs battery. */
  readonly precise?: boolean;
  /** Milliseconds to wait for it. */
  readonly timeout?: number;
  /** A position that the phone found up to so many milliseconds ago will do. */
  readonly maximumAge?: number;
}

const accessOf = (state: string): PositionAccess =>
  state === "granted" ? "granted" : state === "denied" ? "blocked" : "refused";

// In a browser the plugin asks the browser.
const plugin = () => import("@capacitor/geolocation");

/** Asks nobody. People may allow a rough position only, which counts. Fails while the phone's location is off. */
export const positionAccess = async (): Promise<PositionAccess> => {
  const { Geolocation } = await plugin();
  return accessOf((await Geolocation.checkPermissions()).coarseLocation);
};

/** Asks people unless they have answered. Fails while the phone's location is off. */
export const askForPosition = async (): Promise<PositionAccess> => {
  const before = await positionAccess();
  if (before !== "refused") return before;
  if (isPhone) {
    const { Geolocation } = await plugin();
    return accessOf((await Geolocation.requestPermissions()).coarseLocation);
  }
  // A browser asks when a position is wanted, and may allow just this one.
  return currentPosition({ maximumAge: Infinity }).then(() => "granted", positionAccess);
};

/** Fails without access, and when none is found in time. */
export const currentPosition = async (wish: Wish = {}): Promise<Position> => {
  const { precise = false, timeout = 12_000, maximumAge = 0 } = wish;
  const { Geolocation } = await plugin();
  const { coords } = await Geolocation.getCurrentPosition({
    enableHighAccuracy: precise,
    timeout,
    maximumAge,
  });
  return { latitude: coords.latitude, longitude: coords.longitude, accuracy: coords.accuracy };
};
