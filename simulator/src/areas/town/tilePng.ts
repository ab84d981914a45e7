import { readFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { initWasm, Resvg } from "@resvg/resvg-wasm";
import { frameOf } from "./plane";
import { tileSvg } from "./tileSvg";

const fileOf = (name: string) => readFile(createRequire(import.meta.url).resolve(name));

await initWasm(await fileOf("@resvg/resvg-wasm/index_bg.wasm"));
const font = await fileOf("@fontsource-variable/roboto/files/roboto-latin-wght-normal.woff2");

/** Two dots for each of a tile's 256 pixels, as phones have at least. */
const DOTS = 512;

export function tilePng(zoom: number, column: number, row: number): Uint8Array<ArrayBuffer> {
  const drawing = new Resvg(tileSvg(frameOf(zoom, column, row)), {
    fitTo: { mode: "width", value: DOTS },
    font: { fontBuffers: [font] },
  });
  const picture = drawing.render();
  try {
    return picture.asPng().slice();
  } finally {
    picture.free();
    drawing.free();
  }
}
