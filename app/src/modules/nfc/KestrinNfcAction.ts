import { isObject, type JsonObject } from "@kestrin/client";
import type { MimeRecord } from "@/platform/radios/nfc";
import * as read from "@/utils/read";
import type { NfcCall, NfcStep } from "./NfcStep";

/** The content of a tag. Anybody can write one, so only what `NfcStep.of` accepts is ever sent. */
export interface KestrinNfcAction extends NfcCall {
  /** The device's name when the tag was written. */
  readonly name: string;
  /** In the language of the person who wrote the tag. */
  readonly label: string;
}

const mimeType = "application/vnd.kestrin.action";

const callOf = ({ kind, number, value }: NfcStep) => {
  if (kind === "ir" || kind === "rf") return { method: "irrf", params: { kind, cmd: "send", id: number } };
  const subject = kind === "output" ? "Output" : "Flag";
  return value === undefined
    ? { method: `toggle${subject}`, params: { index: number } }
    : { method: `set${subject}`, params: { index: number, value } };
};

export const KestrinNfcAction = {
  of: (deviceId: string, name: string, step: NfcStep, label: string): KestrinNfcAction => ({
    deviceId,
    name,
    label,
    ...callOf(step),
  }),

  fromJson: (json: JsonObject): KestrinNfcAction => ({
    deviceId: read.asText(json["deviceId"]) ?? "",
    name: read.asText(json["name"]) ?? "",
    label: read.asText(json["label"]) ?? "",
    method: read.asText(json["method"]) ?? "",
    params: { ...read.object(json["params"]) },
  }),

  toJson: ({ deviceId, name, label, method, params }: KestrinNfcAction) => ({
    v: 1,
    app: "kestrin",
    deviceId,
    name,
    label,
    method,
    params,
  }),
};

/** Turns 2.0 and 2e0 into texts, because after parsing they would equal 2. */
const quoteDecimals = (json: string) =>
  json.replaceAll(/"(?:[^"\\]|\\.)*"|-?\d[\d.eE+-]*/g, (token) =>
    /^-?\d+[.eE]/.test(token) ? `"${token}"` : token,
  );

/** An `index` or `id` that isn't written as an integer becomes a text, which no step accepts. */
export const decodePayload = (text: string): KestrinNfcAction | undefined => {
  const json = read.json(text);
  if (!isObject(json)) return undefined;
  const written = read.object(read.object(read.json(quoteDecimals(text)))["params"]);
  const places = Object.entries(written).filter(([name]) => name === "index" || name === "id");
  return KestrinNfcAction.fromJson({
    ...json,
    params: { ...read.object(json["params"]), ...Object.fromEntries(places) },
  });
};

const readRecord = ({ type, payload }: MimeRecord) => {
  try {
    return type === mimeType
      ? decodePayload(new TextDecoder("utf-8", { fatal: true }).decode(payload))
      : undefined;
  } catch {
    return undefined;
  }
};

/** The first action among the records of a tag. */
export const actionIn = (records: readonly MimeRecord[]) => records.map(readRecord).find(Boolean);

export const recordOf = (action: KestrinNfcAction): MimeRecord => ({
  type: mimeType,
  payload: new TextEncoder().encode(JSON.stringify(KestrinNfcAction.toJson(action))),
});

/**
 * The size of an NDEF message with this one record: flags, length of the type, length of the payload in one or four
 * bytes, and both contents.
 */
export const messageSize = ({ type, payload }: MimeRecord) =>
  2 + (payload.length < 256 ? 1 : 4) + type.length + payload.length;
