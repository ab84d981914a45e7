import { gzipSync } from "node:zlib";
import type { Params } from "../device/board/part";

/** A panel's no. The app finds its sentence by the code. */
export class PanelRefusal extends Error {
  override name = "PanelRefusal";
}

/** Gives the result, now or later, or throws a `PanelRefusal`. */
export type Method = (params: Params) => unknown;
export type Methods = Readonly<Record<string, Method>>;

/** Results with more bytes than this travel packed. */
const PACKED_FROM = 4096;

const pack = (result: unknown) => {
  const json = Buffer.from(JSON.stringify(result));
  return json.length < PACKED_FROM ? result : { gzip: gzipSync(json).toString("base64"), bytes: json.length };
};

/** Runs a method and gives its outcome as every reply of a panel has it. */
export async function envelope(run: () => unknown) {
  try {
    return { ok: true, result: pack((await run()) ?? null) };
  } catch (error) {
    if (error instanceof PanelRefusal) return { ok: false, err: error.message };
    throw error;
  }
}
