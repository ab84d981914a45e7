import { isPhone } from "../phone";
import { playedAccess, playedRadio, type RadioAccess } from "./radio";

interface SeenNetwork {
  readonly ssid: string;
  readonly rssi: number;
}

// The plugin itself must not be the value of a promise, which would call its method "then".
const plugin = () => import("@capgo/capacitor-wifi");

/** Android lists networks only to an app that may know where exactly the phone is. Joining one needs less. */
export const askForWifiScan = async (): Promise<RadioAccess> => {
  if (!isPhone) return playedAccess("wifi");
  const { Geolocation } = await import("@capacitor/geolocation");
  // It refuses to ask while Location is switched off.
  const answer = await Geolocation.requestPermissions({ permissions: ["location"] }).catch(() => undefined);
  if (!answer) return "locationOff";
  if (answer.location === "granted") return canJoinWifi();
  if (answer.coarseLocation === "granted") return "approximate";
  return answer.location === "denied" ? "blocked" : "refused";
};

export const canJoinWifi = async (): Promise<RadioAccess> => {
  if (isPhone) return (await (await plugin()).CapacitorWifi.isEnabled()).enabled ? "granted" : "off";
  const access = await playedAccess("wifi");
  return access === "off" || access === "unsupported" ? access : "granted";
};

const longestScan = 8000;

export const scanWifi = async (): Promise<SeenNetwork[]> => {
  if (!isPhone) return playedRadio("wifi/scan");
  const { CapacitorWifi } = await plugin();
  const scanned = Promise.withResolvers<void>();
  const listener = await CapacitorWifi.addListener("networksScanned", scanned.resolve);
  const clock = setTimeout(scanned.resolve, longestScan);
  // Android allows four scans in two minutes. After that, what the last one found has to do.
  CapacitorWifi.startScan().catch(() => scanned.resolve());
  await scanned.promise;
  clearTimeout(clock);
  await listener.remove();
  return (await CapacitorWifi.getAvailableNetworks()).networks;
};

/**
 * Joins an open network and sends all of the app's requests through it, until `leaveWifi`. Otherwise Android would send
 * them through a network with internet, where the same address belongs to another device.
 */
export const joinWifi = async (ssid: string): Promise<void> => {
  if (isPhone) await (await plugin()).CapacitorWifi.connect({ ssid, autoRouteTraffic: true });
  else await playedRadio("wifi/join", { ssid });
};

/** Leaves the joined network, or stops joining one. The phone returns to its usual network by itself. */
export const leaveWifi = async (): Promise<void> => {
  if (isPhone) await (await plugin()).CapacitorWifi.disconnect();
  else await playedRadio("wifi/leave", {});
};
