/*
 * Builds the configurations of the demo dashboards. The plant's design comes from a fixed table of
 * tiles, which plantDesign turns into widgets and binds to real devices by name. The standard
 * configuration has empty widgets and needs nothing but a title.
 */
import type { Devices } from "../device/devices";

type Box = readonly [x: number, y: number, w: number, h: number];

interface Tile {
  readonly type: string;
  readonly label: string;
  readonly box: Box;
  /**
   * The tile's place on a narrow screen, independent of box; it ends up as the widget's m.
   */
  readonly phone: Box;
  readonly device?: string;
  readonly channel?: string;
  /**
   * The command that a switch sends, with the output it addresses. Its fields are merged into the
   * widget's bind.
   */
  readonly rpc?: { readonly rpc: string; readonly index: number };
  readonly opts?: object;
}

/**
 * Turns the tuple into named fields: [4, 0, 4, 4] becomes x 4, y 0, w 4, h 4.
 */
const boxOf = ([x, y, w, h]: Box) => ({ x, y, w, h });

/**
 * Both layouts fill 12 columns. In the wide one the top row holds widths 2, 2, 4 and 4, and the
 * chart spans row 4 below them. On the phone the two switches share a row and the other tiles
 * stack, each starting where the last ends: rows 2, 5, 7 and 11. Changing a height there means
 * shifting the tiles below.
 */
const OVERVIEW: readonly Tile[] = [
  {
    type: "switch",
    label: "Hall lights",
    box: [0, 0, 2, 2],
    phone: [0, 0, 6, 2],
    device: "KC8-1001",
    channel: "do2",
    rpc: { rpc: "setOutput", index: 2 },
  },
  {
    type: "switch",
    label: "Boiler pump",
    box: [2, 0, 2, 2],
    phone: [6, 0, 6, 2],
    device: "KS1-2001",
    channel: "do1",
    rpc: { rpc: "setOutput", index: 1 },
    opts: { confirm: true },
  },
  {
    type: "gauge",
    label: "Plant power",
    box: [4, 0, 4, 4],
    phone: [0, 2, 12, 3],
    device: "KM3-5001",
    channel: "addon1_power",
    opts: { unit: "W", max: 12_000, warn: 9_000, crit: 11_000 },
  },
  {
    type: "value",
    label: "Chill room",
    box: [0, 2, 4, 2],
    phone: [0, 5, 12, 2],
    device: "KT1-4001",
    channel: "temperature",
    opts: { unit: "°C", warn: 5, crit: 7 },
  },
  {
    type: "chart",
    label: "Power today",
    box: [0, 4, 12, 4],
    phone: [0, 7, 12, 4],
    device: "KM3-5001",
    channel: "addon1_power",
    opts: { unit: "W", hours: 24 },
  },
  { type: "alarms", label: "Alarms", box: [8, 0, 4, 4], phone: [0, 11, 12, 4] },
];

/** A design that the app draws itself: live tiles of the plant's devices. */
export function plantDesign(devices: Devices) {
  // Widget ids follow the position in the table, w1 to w6, so inserting a tile renumbers those
  // after it.
  const widgets = OVERVIEW.map(({ type, label, box, phone, device, channel, rpc, opts = {} }, index) => {
    // A tile without a device, such as the alarms, or with a name that isn't found gets an empty
    // bind instead of failing.
    const record = device === undefined ? undefined : devices.named(device)?.record;
    return {
      id: `w${index + 1}`,
      type,
      ...boxOf(box),
      m: boxOf(phone),
      style: { label },
      bind: record ? { deviceId: record.id, deviceName: record.label, channel, ...rpc } : {},
      opts,
    };
  });
  // All the tiles sit in one zone, the only group of the only layout.
  const zone = { id: "z1", name: "Overview", type: "room", icon: "🏭", widgets };
  return {
    kestrin: { kind: "custom", layouts: [{ id: "l1", name: "Main", groups: [zone] }], rangeHours: 24 },
  };
}

/** A standard dashboard of the platform, without a design for the app. */
export const standardConfiguration = (title: string) => ({
  description: "",
  widgets: {},
  states: {
    default: {
      name: title,
      root: true,
      layouts: {
        main: { widgets: {}, gridSettings: { backgroundColor: "#eeeeee", columns: 24, margin: 10 } },
      },
    },
  },
});
