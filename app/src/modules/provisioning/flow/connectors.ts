import {
  askForBluetooth,
  type BluetoothLink,
  connectBluetooth,
  scanBluetooth,
} from "@/platform/radios/bluetooth";
import { serverFetch } from "@/platform/net/http";
import type { RadioAccess } from "@/platform/radios/radio";
import { canJoinWifi, joinWifi, leaveWifi } from "@/platform/radios/wifi";
import type { Exchange } from "../protocol/Security1";
import { within } from "../waiting";

/** Connects the phone to one new device, by Bluetooth or by the hotspot that the device opens. */
export interface Connector {
  readonly access: () => Promise<RadioAccess>;
  /** Opens a new connection in place of the last one. `signal` cancels the attempt. */
  readonly open: (signal: AbortSignal) => Promise<Exchange>;
  /** Disconnects from the device, and frees the phone's radio. Never fails. */
  readonly release: () => Promise<void>;
}

const findByName = async (name: string, signal: AbortSignal) => {
  const found = Promise.withResolvers<string>();
  const search = new AbortController();
  const scan = scanBluetooth(
    name,
    (device) => device.name === name && found.resolve(device.id),
    search.signal,
  );
  scan.catch(found.reject);
  try {
    return await within(15_000, signal, found.promise);
  } finally {
    search.abort();
  }
};

export const bluetoothConnector = (name: string): Connector => {
  let id: string | undefined;
  /** Connecting can't be cancelled, so the next attempt waits until the last connection is closed. */
  let link: Promise<BluetoothLink | undefined> = Promise.resolve(undefined);
  const release = async () => {
    link = link.then((last) => last?.close()).then(() => undefined);
    await link;
  };
  return {
    access: askForBluetooth,
    async open(signal) {
      await release();
      id ??= await findByName(name, signal);
      signal.throwIfAborted();
      const connecting = connectBluetooth(id);
      link = connecting.catch(() => (id = undefined));
      return (await within(20_000, signal, connecting)).exchange;
    },
    release,
  };
};

export const deviceAddress = "http://192.168.4.1";

/** The device identifies a session by its cookie. */
const overHttp = (): Exchange => {
  let cookie: string | undefined;
  return async (endpoint, body) => {
    const reply = await serverFetch(`${deviceAddress}/${endpoint}`, {
      method: "POST",
      body,
      redirect: "manual",
      headers: {
        "content-type": "application/octet-stream",
        accept: "application/octet-stream",
        ...(cookie && { "x-device-cookie": cookie }),
      },
    });
    if (!reply.ok) throw new Error(`The device answered ${reply.status}`);
    cookie = reply.headers.get("x-device-set-cookie")?.split(";")[0] ?? cookie;
    return new Uint8Array(await reply.arrayBuffer());
  };
};

export const hotspotConnector = (name: string): Connector => {
  let joining: Promise<void> | undefined;
  return {
    access: canJoinWifi,
    async open(signal) {
      // The system asks people for permission, which takes time.
      await within(60_000, signal, (joining ??= joinWifi(name)));
      return overHttp();
    },
    async release() {
      if (!joining) return;
      joining = undefined;
      await leaveWifi().catch(() => undefined);
    },
  };
};
