import type { RunningSimulator } from "@kestrin/simulator";
import * as read from "../../src/utils/read";

/** What these cost is that of their pictures, which a machine without a graphics card can't tell. */
const leftOut = new Set<unknown>(["camera", "iframe", "gpsmap", "sitemap", "scene3d"]);

/** A design with one kind after the other, round and round, each bound to a sensor of its own. */
export const addMixedTiles = ({ world: { designs, devices } }: RunningSimulator, count: number) => {
  const [layout] = read.objects(read.object(designs.everyTile.configuration["kestrin"])["layouts"]);
  const all = read.objects(layout?.["groups"]).flatMap((zone) => read.objects(zone["widgets"]));
  const kinds = [...new Map(all.map((widget) => [widget["type"], widget])).values()].filter(
    ({ type }) => !leftOut.has(type),
  );
  const sensors = [...devices.all.values()].filter(({ record }) => record.type === "KESTRIN-T0");
  const widgets = Array.from({ length: count }, (_, place) => {
    const { type, style, opts, bind } = kinds[place % kinds.length] ?? {};
    const sensor = { deviceId: sensors[place]?.record.id, channel: "temperature", source: "timeseries" };
    const box = { x: 2 * (place % 6), y: 3 * Math.floor(place / 6), w: 2, h: 3 };
    return { id: `w${place}`, type, style, opts, ...box, bind: { ...read.object(bind), ...sensor } };
  });
  const groups = [{ id: "zAll", name: "Everything", widgets }];
  const { id } = designs.add("Wall of tiles", { kestrin: { kind: "custom", layouts: [{ groups }] } });
  return { id, kinds: kinds.length };
};
