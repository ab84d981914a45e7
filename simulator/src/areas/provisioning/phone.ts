type Access = "granted" | "refused" | "blocked" | "approximate" | "locationOff" | "off";

/** The radios of the phone, which the simulator plays for browsers. */
export interface Phone {
  /** The system's answers when the app asks for permission. */
  bluetooth: Access;
  wifi: Access;
  /** Connected to the new device over Bluetooth. */
  isLinked: boolean;
  /** Connected to the new device's own Wi-Fi. */
  isOnHotspot: boolean;
}
