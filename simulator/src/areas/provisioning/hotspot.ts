/*
 * Plays the phone's Wi-Fi and the device's own access point. A phone sees the hotspot and can join
 * it while the device is waiting; after that, its posts to the endpoints reach a session, which
 * the cookie ties together from one request to the next.
 */
import { bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import { NEW_DEVICE, type NewDevice } from "./newDevice";
import type { Phone } from "./phone";
import { type DeviceSession, ENDPOINTS } from "./session";

/** The phone's Wi-Fi, and what the new device answers at 192.168.4.1 to a phone that has joined its hotspot. */
export function hotspot({ controls, devices }: Ground, phone: Phone, device: NewDevice) {
  controls.get("/radio/wifi", (request) => request.json({ access: phone.wifi }));
  controls.get("/radio/wifi/scan", (request) => {
    // Passes on the name and strength alone, not whatever else the station holds about a network.
    const others = device.station.around.map(({ ssid, rssi }) => ({ ssid, rssi }));
    return request.json(device.waiting ? [...others, { ssid: NEW_DEVICE.name, rssi: -49 }] : others);
  });
  controls.post("/radio/wifi/join", async (request) => {
    const { ssid } = await bodyOf(request);
    if (ssid !== NEW_DEVICE.name || !device.waiting) throw notFound("Failed to connect to network");
    phone.isOnHotspot = true;
    return request.json({});
  });
  controls.post("/radio/wifi/leave", (request) => {
    phone.isOnHotspot = false;
    return request.json({});
  });

  // One session at a time: a request without its cookie ends it and begins the next.
  let current: { cookie: string; session: DeviceSession } | undefined;
  // Gives each session a different cookie, so an old one can't match the current session.
  let sessions = 0;
  for (const endpoint of ENDPOINTS)
    devices.network.accessPoint.post(`/${endpoint}`, async (request) => {
      if (!phone.isOnHotspot) throw notFound("This is somebody else's router");
      if (!current || request.req.header("cookie") !== current.cookie) {
        current = { cookie: `session=${++sessions}`, session: device.openSession() };
        request.header("set-cookie", current.cookie);
      }
      const { session } = current;
      const body = Buffer.from(await request.req.arrayBuffer());
      try {
        return request.body(new Uint8Array(session(endpoint, body)));
      } catch {
        // Unlike over Bluetooth, a failure keeps the session: the next request with the same
        // cookie continues in it.
        return request.text("Server has encountered an unexpected error", 500);
      }
    });
}
