import type { BleClientInterface } from "@capacitor-community/bluetooth-le";
import type { PermissionState } from "@capacitor/core";
import { fromBase64, toBase64 } from "../files/base64";
import { isPhone } from "../phone";
import { phoneRecord } from "../phoneModel";
import { playedAccess, playedRadio, type RadioAccess } from "./radio";

interface BluetoothDevice {
  readonly id: string;
  readonly name: string;
  readonly rssi: number;
}

/** A connection whose characteristics have the names that the device gives them. */
export interface BluetoothLink {
  /** Writes to a characteristic, then reads what the device has put there in reply. */
  readonly exchange: (name: string, bytes: Uint8Array) => Promise<Uint8Array>;
  readonly close: () => Promise<void>;
}

type Central = Pick<
  BleClientInterface,
  | "requestLEScan"
  | "stopLEScan"
  | "connect"
  | "disconnect"
  | "getServices"
  | "readDescriptor"
  | "read"
  | "write"
>;

const bytesOf = (view: DataView) => new Uint8Array(view.buffer, view.byteOffset, view.byteLength);
const viewOf = (bytes: Uint8Array) => new DataView(bytes.slice().buffer);

const playedValue = async (path: string) => viewOf(fromBase64(await playedRadio(`bluetooth/${path}`)));

const played: Central = {
  requestLEScan: async (_, hear) =>
    (await playedRadio<Parameters<typeof hear>[0][]>("bluetooth/scan")).forEach(hear),
  stopLEScan: () => Promise.resolve(),
  connect: (id) => playedRadio(`bluetooth/${id}/connect`, {}),
  disconnect: (id) => playedRadio(`bluetooth/${id}/disconnect`, {}),
  getServices: (id) => playedRadio(`bluetooth/${id}/services`),
  readDescriptor: (id, service, characteristic, descriptor) =>
    playedValue(`${id}/${service}/${characteristic}/${descriptor}`),
  read: (id, service, characteristic) => playedValue(`${id}/${service}/${characteristic}`),
  write: (id, service, characteristic, value) =>
    playedRadio(`bluetooth/${id}/${service}/${characteristic}`, { value: toBase64(bytesOf(value)) }),
};

const central = async (): Promise<Central> =>
  isPhone ? (await import("@capacitor-community/bluetooth-le")).BleClient : played;

/** Before Android 12 an app that looks for Bluetooth devices needs the phone's location. */
const needsLocation = async () => ((await phoneRecord())?.androidSDKVersion ?? 31) < 31;

/** Asks people for what is missing: the permission, and to turn Bluetooth on. */
export const askForBluetooth = async (): Promise<RadioAccess> => {
  if (!isPhone) return playedAccess("bluetooth");
  const { BleClient, BluetoothLe } = await import("@capacitor-community/bluetooth-le");
  const byLocation = await needsLocation();
  try {
    // Otherwise it asks for the precise location alone, which newer phones refuse without showing anything.
    await BleClient.initialize({ androidNeverForLocation: true });
  } catch (error) {
    if (!/permission/i.test(String(error))) return "unsupported";
    // Every plugin answers this; the types of this one (8.3.0) leave it out.
    const plugin = BluetoothLe as unknown as { checkPermissions(): Promise<Record<string, PermissionState>> };
    const needed = byLocation ? /LOCATION/ : /BLUETOOTH/;
    const isBlocked = Object.entries(await plugin.checkPermissions()).some(
      ([name, state]) => needed.test(name) && state === "denied",
    );
    return isBlocked ? "blocked" : "refused";
  }
  if (!(await BleClient.isEnabled())) await BleClient.requestEnable().catch(() => undefined);
  if (!(await BleClient.isEnabled())) return "off";
  return !byLocation || (await BleClient.isLocationEnabled()) ? "granted" : "locationOff";
};

/** The phone has a single scanner, so a new search waits until the last one has stopped. */
let lastScan: Promise<unknown> = Promise.resolve();

/** Reports each device whose name has this prefix, until `signal` ends the search. */
export const scanBluetooth = (
  namePrefix: string,
  onFound: (device: BluetoothDevice) => void,
  signal: AbortSignal,
): Promise<void> => {
  const search = async () => {
    if (signal.aborted) return;
    const ended = new Promise((end) => signal.addEventListener("abort", end));
    const radio = await central();
    const told = new Set<string>();
    // Otherwise each device is reported only once, and its first message may lack its name.
    await radio.requestLEScan({ allowDuplicates: true }, ({ device, localName, rssi = -100 }) => {
      // The current name takes precedence over the one that the phone has stored.
      const name = localName ?? device.name ?? "";
      const sight = `${device.deviceId} ${name}`;
      if (!name.startsWith(namePrefix) || signal.aborted || told.has(sight)) return;
      told.add(sight);
      onFound({ id: device.deviceId, name, rssi });
    });
    await ended;
    await radio.stopLEScan();
  };
  const scan = lastScan.then(search);
  lastScan = scan.catch(() => undefined);
  return scan;
};

const userDescription = "00002901-0000-1000-8000-00805f9b34fb";

/** The numbers of services and characteristics differ from one firmware to the next; their descriptions don't. */
const findCharacteristics = async (radio: Central, id: string) => {
  const found = new Map<string, [service: string, characteristic: string]>();
  for (const service of await radio.getServices(id))
    for (const { uuid, descriptors } of service.characteristics) {
      if (!descriptors.some((descriptor) => descriptor.uuid === userDescription)) continue;
      const description = await radio.readDescriptor(id, service.uuid, uuid, userDescription);
      found.set(new TextDecoder().decode(description).replaceAll("\0", ""), [service.uuid, uuid]);
    }
  return found;
};

/** A device confirms a write only when it has finished the task, and a search for networks takes long. */
const patience = { timeout: 20_000 };

export const connectBluetooth = async (id: string): Promise<BluetoothLink> => {
  const radio = await central();
  // If the device has already disconnected, there is nothing left to close.
  const close = () => radio.disconnect(id).catch(() => undefined);
  try {
    await radio.connect(id);
    const characteristics = await findCharacteristics(radio, id);
    const exchange = async (name: string, bytes: Uint8Array) => {
      const place = characteristics.get(name);
      if (!place) throw new Error(`The device has no characteristic ${name}`);
      await radio.write(id, ...place, viewOf(bytes), patience);
      return bytesOf(await radio.read(id, ...place, patience));
    };
    return { exchange, close };
  } catch (error) {
    await close();
    throw error;
  }
};
