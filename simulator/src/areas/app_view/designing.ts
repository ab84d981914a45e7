import type { Device } from "../device/device";

type Box = readonly [x: number, y: number, w: number, h: number];

export interface Tile {
  readonly type: string;
  readonly label?: string;
  readonly box: Box;
  readonly tablet?: Box;
  readonly phone?: Box;
  readonly bind?: object;
  readonly opts?: object;
}

const boxOf = ([x, y, w, h]: Box) => ({ x, y, w, h });

/** A binding to a reading of a device. */
export const reading = (device: Device | undefined, channel: string) => ({
  deviceId: device?.record.id,
  deviceName: device?.record.label,
  channel,
});

/** A binding to an output, with the command that switches it. */
export const output = (device: Device | undefined, index: number) => ({
  ...reading(device, `do${index}`),
  rpc: "setOutput",
  index,
});

/** A zone as it is stored. Its tiles are called after it: "zHall-1", "zHall-2". */
export const zone = (id: string, name: string, tiles: readonly Tile[], more: object = {}) => ({
  id,
  name,
  type: "room",
  ...more,
  widgets: tiles.map(({ type, label, box, tablet, phone, bind = {}, opts = {} }, place) => ({
    id: `${id}-${place + 1}`,
    type,
    ...boxOf(box),
    t: tablet && boxOf(tablet),
    m: phone && boxOf(phone),
    style: { label },
    bind,
    opts,
  })),
});

/** The configuration of a dashboard with a design. */
export const design = (zones: readonly unknown[], more: object = {}) => ({
  kestrin: { kind: "custom", layouts: [{ id: "l1", name: "Main", groups: zones }], ...more },
});

/**
 * Tiles of the same height, `perLine` side by side on a desktop, starting at the row `from`. They have no layout for
 * phones.
 */
export const inLines = (
  tiles: readonly Omit<Tile, "box">[],
  perLine = 4,
  { rows = 2, from = 0 } = {},
): Tile[] => {
  const w = 12 / perLine;
  return tiles.map((tile, place) => ({
    ...tile,
    box: [(place % perLine) * w, from + rows * Math.floor(place / perLine), w, rows],
  }));
};
