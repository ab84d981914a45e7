import { gzipSync } from "node:zlib";
import type { Params } from "../device/board/part";

/** A panel's refusal. The app finds its text by the code. */
export class PanelRefusal extends Error {
  override name = "PanelRefusal";
}

/** Returns the result, or a promise of it, or throws a `PanelRefusal`. */
export type Method = (params: Params) => unknown;
export type Methods = Readonly<Record<string, Method>>;

/** Results with more bytes than this are sent compressed. */
const PACKED_FROM = 4096;

const pack = (result: unknown) => {
  const json = Buffer.from(JSON.stringify(result));
  return json.length < PACKED_FROM ? result : { gzip: gzipSync(json).toString("base64"), bytes: json.length };
};

/** Runs a method and returns its outcome in the form of a panel's replies. */
export async function envelope(run: () => unknown) {
  try {
    return { ok: true, result: pack((await run()) ?? null) };
  } catch (error) {
    if (error instanceof PanelRefusal) return { ok: false, err: error.message };
    throw error;
  }
}
