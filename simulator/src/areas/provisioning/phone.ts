type Access = "granted" | "refused" | "blocked" | "approximate" | "locationOff" | "off";

/** The radios of the phone that a browser stands in for. */
export interface Phone {
  /** What the system answers when the app asks for each. */
  bluetooth: Access;
  wifi: Access;
  /** Connected to the new device over Bluetooth. */
  isLinked: boolean;
  /** In the new device's own Wi-Fi. */
  isOnHotspot: boolean;
}
