import { paint } from "../../painter";
import { frameOf } from "./plane";
import { tileSvg } from "./tileSvg";

/** Two dots for each of a tile's 256 pixels, as phones have at least. */
const DOTS = 512;

export const tilePng = (zoom: number, column: number, row: number): Uint8Array<ArrayBuffer> =>
  paint(tileSvg(frameOf(zoom, column, row)), DOTS, (picture) => picture.asPng().slice());
