/** Over Bluetooth LE, or over the device's own hotspot. */
export type Transport = "ble" | "softap";

/** What adds a device to a company. */
export interface ClaimKeys {
  /** Its name on the platform. */
  readonly deviceName: string;
  readonly deviceSecretKey: string;
  /** What people want to call it. */
  readonly label?: string;
}

/** The sticker on a device. */
export interface Label extends ClaimKeys {
  readonly serial: string;
}

/** Which device to bring onto the Wi-Fi. What isn't known is empty. */
export interface SetUpRequest extends ClaimKeys {
  readonly transport: Transport;
  /** Its name over Bluetooth, or that of its hotspot. */
  readonly name: string;
  /** The proof of possession: the PIN on its label. */
  readonly pop: string;
  /** The phone has just seen it, so nobody needs to look for its hotspot by hand. */
  readonly isNearby?: boolean;
}

export const canBeClaimed = ({ deviceName, deviceSecretKey }: ClaimKeys) =>
  deviceName !== "" && deviceSecretKey !== "";

/** `onWifi`: in the network, but not claimed. `left`: people gave up before that. */
export type SetUpOutcome = "claimed" | "onWifi" | "left";
