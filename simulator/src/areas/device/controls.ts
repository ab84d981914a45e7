import { badRequest, bodyOf, notFound, type Simulator } from "../../area";
import { isRecord } from "../../json";
import type { Devices } from "./devices";

/**
 * - `GET /simulator/devices/<name>/received`: the remote calls that it got, the newest last
 * - `POST /simulator/devices/<name>` with any of
 *   - `online`: connects it, or takes it off the network
 *   - `readings`: `{temperature: 9}` is what it measures from now on; null lets a key go its own way again
 *   - `newAddress`, `newToken`: true outdates what phones know of its local address, or of its token
 */
export function deviceControls({ controls, devices }: Simulator & { devices: Devices }) {
  const named = (name: string) => {
    const device = devices.named(name);
    if (!device) throw notFound(`No device is named ${name}`);
    return device;
  };

  controls.get("/devices/:name/received", (request) =>
    request.json(named(request.req.param("name")).received),
  );

  controls.post("/devices/:name", async (request) => {
    const device = named(request.req.param("name"));
    const { online, readings, newAddress, newToken } = await bodyOf(request);
    if (online === true) device.connect();
    for (const [key, value] of Object.entries(isRecord(readings) ? readings : {})) {
      if (typeof value === "object" && value !== null) throw badRequest(`${key} is not a reading`);
      device.measure(key, (value ?? undefined) as number | string | boolean | undefined);
    }
    if (newAddress === true) devices.network.join(device);
    if (newToken === true) devices.network.changeToken(device);
    if (online === false) device.disconnect();
    return request.json({});
  });
}
