/** Over Bluetooth LE, or over the device's own hotspot. */
export type Transport = "ble" | "softap";

/** What the backend needs to add a device to a company. */
export interface ClaimKeys {
  /** Its name on the platform. */
  readonly deviceName: string;
  readonly deviceSecretKey: string;
  /** The name that people have chosen for it. */
  readonly label?: string;
}

/** The sticker on a device. */
export interface Label extends ClaimKeys {
  readonly serial: string;
}

/** The device to connect to the Wi-Fi. Unknown values are empty. */
export interface SetUpRequest extends ClaimKeys {
  readonly transport: Transport;
  /** Its name over Bluetooth, or that of its hotspot. */
  readonly name: string;
  /** The proof of possession: the PIN on its label. */
  readonly pop: string;
  /** The phone has just found it, so people needn't join its hotspot by hand. */
  readonly isNearby?: boolean;
}

export const canBeClaimed = ({ deviceName, deviceSecretKey }: ClaimKeys) =>
  deviceName !== "" && deviceSecretKey !== "";

/** `onWifi`: in the network, but not claimed. `left`: people gave up before that. */
export type SetUpOutcome = "claimed" | "onWifi" | "left";
