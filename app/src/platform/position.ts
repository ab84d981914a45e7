import { accessOf, type Access } from "./access";
import { isPhone } from "./phone";

export interface Position {
  readonly latitude: number;
  readonly longitude: number;
  /** In metres. */
  readonly accuracy: number;
}

interface Wish {
  /** By GPS, which takes longer and costs battery. */
  readonly precise?: boolean;
  /** Milliseconds to wait for it. */
  readonly timeout?: number;
  /** A position that the phone found up to so many milliseconds ago will do. */
  readonly maximumAge?: number;
}

// In a browser the plugin asks the browser.
const plugin = () => import("@capacitor/geolocation");

/** Doesn't ask people. A rough position is enough. Rejects while the phone's location is off. */
export const positionAccess = async (): Promise<Access> => {
  const { Geolocation } = await plugin();
  return accessOf((await Geolocation.checkPermissions()).coarseLocation);
};

/** Asks people unless they have answered. Fails while the phone's location is off. */
export const askForPosition = async (): Promise<Access> => {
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

interface StreamWish {
  /** How far the phone must have moved before it says so. */
  readonly metres: number;
  /** Of the notification that shows while the stream runs. */
  readonly title: string;
  readonly text: string;
}

const metresPerDegree = 111_195;

const metresBetween = (a: Position, b: Position) =>
  metresPerDegree *
  Math.hypot(a.latitude - b.latitude, (a.longitude - b.longitude) * Math.cos((a.latitude * Math.PI) / 180));

const followInBrowser = (metres: number, hear: (position: Position) => void) => {
  let told: Position | undefined;
  const watch = navigator.geolocation.watchPosition(({ coords: { latitude, longitude, accuracy } }) => {
    const position = { latitude, longitude, accuracy };
    if (!told || metresBetween(told, position) >= metres) hear((told = position));
  });
  return async () => navigator.geolocation.clearWatch(watch);
};

/**
 * Reports every move, on the phone also in the background, until the returned function is called. Only one stream at a
 * time. Rejects without access to the precise position. If a position isn't found, there is no report. `onRefused`: the
 * phone starts no stream while its location is off, or if another app is in front.
 */
export const followPosition = async (
  { metres, title, text }: StreamWish,
  hear: (position: Position) => void,
  onRefused: () => void,
): Promise<() => Promise<void>> => {
  if (!isPhone) return followInBrowser(metres, hear);
  const { BackgroundGeolocation } = await import("@capgo/background-geolocation");
  // The plugin only uses GPS, and would refuse without rejecting the call that starts it.
  const { location } = await BackgroundGeolocation.checkPermissions();
  if (location !== "granted") throw new Error("The precise location is not allowed");
  // The plugin's service (8.4.5) outlives a reload of the web view, and refuses a second start.
  await BackgroundGeolocation.stop().catch(() => undefined);
  await BackgroundGeolocation.start(
    { backgroundTitle: title, backgroundMessage: text, distanceFilter: metres, requestPermissions: false },
    (position, refusal) => {
      if (refusal) onRefused();
      else if (position) hear(position);
    },
  );
  return () => BackgroundGeolocation.stop();
};
