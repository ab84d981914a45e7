/*
 * Plays a Bluetooth radio through which a phone finds the new device, connects and talks to it.
 * Each endpoint of the session is a characteristic: a write hands bytes to the session, and a read
 * fetches its reply. `link` holds the one connection and must exist before services, descriptors
 * or values can be used; `phone.isLinked` follows it.
 */
import { bodyOf, notFound, Refusal } from "../../area";
import type { Ground } from "../../ground";
import { NEW_DEVICE, type NewDevice } from "./newDevice";
import type { Phone } from "./phone";
import { type DeviceSession, ENDPOINTS } from "./session";

const ADDRESS = "246F287F3A21";
const uuid = (short: string) => `0000${short}-0000-1000-8000-00805f9b34fb`;
const USER_DESCRIPTION = uuid("2901");
const SERVICE = "5c1e0000-7b3d-4f6a-9d21-3e8a6b40c7f2";
/**
 * Replaces the first "0000" with the endpoint's position, so the first one begins with 5c1e00a0. A
 * single digit fits there, which allows ten endpoints at most.
 */
const NAMES = new Map(ENDPOINTS.map((name, at) => [SERVICE.replace("0000", `00a${at}`), name]));
/** The maximum size of a characteristic. */
const LONGEST_VALUE = 512;

const SERVICES = [
  { uuid: uuid("1800"), characteristics: [{ uuid: uuid("2a00"), descriptors: [] }] },
  {
    uuid: SERVICE,
    characteristics: [...NAMES.keys()].map((one) => ({
      uuid: one,
      descriptors: [{ uuid: USER_DESCRIPTION }],
    })),
  },
];

const OTHERS = [
  { device: { deviceId: "70991C045BE2" }, localName: "Kitchen speaker", rssi: -61 },
  { device: { deviceId: "D4120A77903C" }, rssi: -84 },
];

/** The phone's Bluetooth, with the new device in its range. Values travel as base64. */
export function bluetooth({ controls }: Ground, phone: Phone, device: NewDevice) {
  let link: { session: DeviceSession; values: Map<string, Buffer> } | undefined;
  const hangUp = () => {
    link = undefined;
    phone.isLinked = false;
  };
  // Throws without a link, so in `connected() && …` the right side is reached just when the phone
  // is connected.
  const connected = () => {
    if (!link) throw new Refusal(409, 2, "Not connected to the device");
    return link;
  };
  const nameOf = (characteristic: string) => {
    const name = NAMES.get(characteristic);
    if (!name) throw notFound("No such characteristic");
    return name;
  };

  const self = `/radio/bluetooth/${ADDRESS}`;
  const value = `${self}/${SERVICE}/:characteristic` as const;

  controls.get("/radio/bluetooth", (request) => request.json({ access: phone.bluetooth }));
  controls.get("/radio/bluetooth/scan", (request) => {
    const advertised = { device: { deviceId: ADDRESS }, localName: NEW_DEVICE.name, rssi: -52 };
    return request.json(device.waiting ? [...OTHERS, advertised] : OTHERS);
  });

  controls.post(`${self}/connect`, (request) => {
    // It accepts one phone at a time.
    if (!device.waiting || link) throw notFound("Connection timeout");
    // Every connection starts a new session without values, so replies from an earlier one can't
    // be read.
    link = { session: device.openSession(), values: new Map() };
    phone.isLinked = true;
    return request.json({});
  });
  controls.post(`${self}/disconnect`, (request) => {
    hangUp();
    return request.json({});
  });
  controls.get(`${self}/services`, (request) => request.json(connected() && SERVICES));

  controls.get(`${value}/${USER_DESCRIPTION}`, (request) =>
    request.json(connected() && btoa(nameOf(request.req.param("characteristic")))),
  );
  controls.get(value, (request) => {
    // The reply to the last write on this characteristic, cut to 512 bytes; empty before the first
    // write.
    const held = connected().values.get(nameOf(request.req.param("characteristic")));
    return request.json(held?.subarray(0, LONGEST_VALUE).toString("base64") ?? "");
  });
  controls.post(value, async (request) => {
    const { session, values } = connected();
    const name = nameOf(request.req.param("characteristic"));
    const written = Buffer.from(String((await bodyOf(request)).value), "base64");
    try {
      values.set(name, session(name, written));
    } catch {
      // A message that the session refuses costs the connection. The `connected()` below then
      // throws, so the phone gets a 409 for this write.
      hangUp();
    }
    return request.json(connected() && {});
  });
}
