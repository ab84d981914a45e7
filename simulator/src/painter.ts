import { readFile } from "node:fs/promises";
import { createRequire } from "node:module";
import { initWasm, Resvg } from "@resvg/resvg-wasm";

// Most runs show no picture and shouldn't wait for this to start: reach it through `import()`.

const fileOf = (name: string) => readFile(createRequire(import.meta.url).resolve(name));

await initWasm(await fileOf("@resvg/resvg-wasm/index_bg.wasm"));
const font = await fileOf("@fontsource-variable/roboto/files/roboto-latin-wght-normal.woff2");

/** Paints a drawing with this width in dots. The picture is only valid inside `encode`. */
export function paint<T>(
  svg: string,
  width: number,
  encode: (picture: ReturnType<Painter["render"]>) => T,
): T {
  const drawing = new Resvg(svg, { fitTo: { mode: "width", value: width }, font: { fontBuffers: [font] } });
  const picture = drawing.render();
  try {
    return encode(picture);
  } finally {
    picture.free();
    drawing.free();
  }
}

type Painter = InstanceType<typeof Resvg>;
