import { sees } from "../../entities";
import type { Ground } from "../../ground";
import type { Dashboards } from "../dashboard";
import type { Device } from "../device/devices";
import { design, inLines, output, reading, type Tile, zone } from "./designing";

const READINGS: readonly (Omit<Tile, "box"> & { readonly key: string })[] = [
  { key: "addon1_power", type: "value", label: "Power", opts: { unit: "W", decimals: 0 } },
  { key: "temperature", type: "thermo", label: "Temperature" },
  { key: "humidity", type: "humidity", label: "Humidity" },
];

/** Tiles for its first outputs, and for what it measures. */
const tilesOf = (device: Device) => [
  ...[1, 2, 3, 4]
    .filter((index) => device.signals.has(`do${index}`))
    .map((index) => ({ type: "switch", label: `Output ${index}`, bind: output(device, index) })),
  ...READINGS.filter(({ key }) => device.signals.has(key)).map(({ key, ...tile }) => ({
    ...tile,
    bind: reading(device, key),
  })),
];

/**
 * The designer of the web application, reduced to what the demo needs: for a dashboard without a design it creates a
 * small one, for the device in the address or else for the caller's first. The app can then edit it.
 */
export function designer({ http, caller, devices, dashboards }: Ground & { dashboards: Dashboards }) {
  http.post("/web/dashboards/:id/design", (request) => {
    const account = caller(request);
    const { id, title, configuration } = dashboards.get(account, request.req.param("id"));
    if (configuration.kestrin) return request.json({});
    const named = request.req.query("device");
    const device = named
      ? devices.get(account, named)
      : [...devices.all.values()].find(({ record }) => sees(account, record));
    const tiles = [...(device ? tilesOf(device) : []), { type: "clock", label: "Clock" }];
    const begun = design([zone("zFirst", title, inLines(tiles))]);
    dashboards.update(account, id, { title, configuration: { ...configuration, ...begun } });
    return request.json({});
  });
}
