/*
 * Wraps the calls to one panel's plant plugin, so that the tabs get typed records and files
 * instead of raw JSON. Most methods send one call and pass the reply to a reader. A saved report
 * can also come in slices, which are fetched one after another and joined into one file.
 */
import type { JsonObject } from "@kestrin/client";
import { fromBase64 } from "@/platform/files/base64";
import * as read from "@/utils/read";
import { panelKeys } from "../rpc/panelKeys";
import { PanelError } from "../rpc/panelRpc";
import { text } from "../rpc/readers";
import type { PanelCall } from "../rpc/usePanelCall";
import {
  alarmsFrom,
  configFrom,
  eventsFrom,
  readTrend,
  reportsFrom,
  statusFrom,
  valuesFrom,
} from "./plantRecords";

export interface PlantFile {
  readonly name: string;
  readonly mime: string;
  readonly bytes: Blob;
}

type Progress = (held: number, total: number) => void;

const anyType = "application/octet-stream";
const sliceLength = 40_000;

const bytesOf = (json: JsonObject) => fromBase64(text(json["data"]));

const fileFrom = (reply: unknown): PlantFile => {
  const json = read.object(reply);
  return {
    name: text(json["name"]),
    mime: read.asText(json["mime"]) ?? anyType,
    bytes: new Blob([bytesOf(json)]),
  };
};

/**
 * Asks for the next slice from where the received bytes end. A file of 100,000 bytes takes three
 * calls, at offsets 0, 40,000 and 80,000, and the last one brings 20,000.
 */
const inSlices = async (call: PanelCall, name: string, onProgress: Progress): Promise<PlantFile> => {
  const slices: Uint8Array<ArrayBuffer>[] = [];
  let mime = anyType;
  // The size is known only from a reply, so Infinity lets the first call happen.
  for (let held = 0, total = Infinity; held < total;) {
    const reply = read.object(
      await call("industrial.savedReport", { name, offset: held, length: sliceLength }),
    );
    const size = read.whole(reply["size"]);
    // Without a size the loop would have no end to compare with.
    if (size === undefined) throw new PanelError("noSlices");
    total = size;
    mime = read.asText(reply["mime"]) ?? mime;
    const slice = bytesOf(reply);
    // An empty slice before the end would leave the offset where it is and repeat the same call
    // forever. A file of size 0 passes: its one empty slice ends the loop.
    if (slice.length === 0 && held < total) throw new PanelError("shortSlice");
    slices.push(slice);
    held += slice.length;
    onProgress(held, total);
  }
  return { name, mime, bytes: new Blob(slices) };
};

export type PlantApi = ReturnType<typeof plantApi>;

/** The Industrial plugin of one panel. Times are in milliseconds. */
export const plantApi = (deviceId: string, call: PanelCall) => ({
  key: (...subject: readonly unknown[]) => panelKeys.of(deviceId, "plant", ...subject),
  status: async () => statusFrom(await call("industrial.status")),
  config: async () => configFrom(await call("industrial.config")),
  values: async () => valuesFrom(await call("industrial.values")),
  alarms: async () => alarmsFrom(await call("industrial.alarms")),
  alarmHistory: async (from: number, to: number) =>
    eventsFrom(await call("industrial.alarmHistory", { from, to, limit: 200 })),
  // Asks for a single tag, so the first record is the whole answer. It is undefined if the panel
  // returns none.
  trend: async (tag: string, from: number, to: number) =>
    read.records(await call("industrial.trend", { tags: [tag], from, to, points: 200 }), readTrend).at(0),
  reports: async () => reportsFrom(await call("industrial.reports")),
  reportCsv: async (date: string, shift: string, lang: string) =>
    fileFrom(await call("industrial.reportFile", { date, shift, format: "csv", lang })),
  /** A panel that `packs` sends it in slices, an older one whole. */
  saved: async (name: string, onProgress: Progress, packs: boolean) =>
    packs ? inSlices(call, name, onProgress) : fileFrom(await call("industrial.savedReport", { name })),
});
