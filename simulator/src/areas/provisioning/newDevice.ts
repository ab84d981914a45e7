import type { Clock } from "../../area";
import { createSession, type Manner } from "./session";
import { createStation } from "./station";

/** The label of the device that isn't set up yet. */
export const NEW_DEVICE = {
  /** Its name over Bluetooth, and that of its hotspot. */
  name: "KESTRIN-7F3A21",
  pop: "482913",
  deviceName: "KS1-2004",
  deviceSecretKey: "M4TQ-8ZKD",
} as const;

const { deviceName, deviceSecretKey } = NEW_DEVICE;

/** The texts of its QR codes: one for each kind of connection, and the label that only adds it to a company. */
export const NEW_DEVICE_CODES = {
  ble: JSON.stringify({ ...NEW_DEVICE, transport: "ble" }),
  softap: JSON.stringify({ ...NEW_DEVICE, transport: "softap" }),
  label: JSON.stringify({ deviceName, deviceSecretKey }),
} as const;

const TIME_TO_PLATFORM = 1000;

export type NewDevice = ReturnType<typeof createNewDevice>;

export function createNewDevice(clock: Clock) {
  const device = {
    /** It shows itself, over Bluetooth and by its hotspot, until it is in a network. */
    waiting: true,
    /** It has reached the platform. */
    online: false,
    manner: "honest" as Manner,
    station: createStation(clock, () => {
      device.waiting = false;
      clock.after(TIME_TO_PLATFORM, () => (device.online = true));
    }),
    openSession: (): ReturnType<typeof createSession> =>
      createSession(device.station, NEW_DEVICE.pop, device.manner),
  };
  return device;
}
