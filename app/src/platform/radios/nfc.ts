import { registerPlugin } from "@capacitor/core";
import type { NfcTag as PhoneTag } from "@capgo/capacitor-nfc";
import { isPhone } from "../phone";

/** An NDEF record of a MIME media type. */
export interface MimeRecord {
  readonly type: string;
  readonly payload: Uint8Array;
}

/** A tag that is held to the phone. */
export interface NfcTag {
  /** Records of other kinds are left out. */
  readonly records: readonly MimeRecord[];
  readonly isWritable: boolean;
  /** The largest message that fits, in bytes. Undefined in browsers. */
  readonly maxSize?: number | undefined;
  /** Replaces all of its content. */
  readonly write: (record: MimeRecord) => Promise<void>;
}

export interface NfcReader {
  readonly isAvailable: () => Promise<boolean>;
  /** Tells of every tag until the signal ends it. One reading runs at a time. */
  readonly read: (prompt: string, onTag: (tag: NfcTag) => void, signal: AbortSignal) => Promise<void>;
}

const mimeFormat = 0x02;

// The proxy of a plugin can't be the value of a promise.
const plugin = () => import("@capgo/capacitor-nfc");

/** A new tag may have no format yet. It gets one when it is written. */
const isBlank = ({ techTypes }: PhoneTag) => techTypes?.includes("android.nfc.tech.NdefFormatable") === true;

const fromPhone = (tag: PhoneTag): NfcTag => ({
  records: (tag.ndefMessage ?? [])
    .filter(({ tnf }) => tnf === mimeFormat)
    .map(({ type, payload }) => ({
      type: new TextDecoder().decode(Uint8Array.from(type)),
      payload: Uint8Array.from(payload),
    })),
  isWritable: tag.isWritable === true || isBlank(tag),
  maxSize: tag.maxSize ?? undefined,
  async write({ type, payload }) {
    const record = {
      tnf: mimeFormat,
      type: [...new TextEncoder().encode(type)],
      id: [],
      payload: [...payload],
    };
    await (await plugin()).CapacitorNfc.write({ records: [record] });
  },
});

let hear: ((tag: NfcTag) => void) | undefined;
let listening: Promise<unknown> | undefined;

const phoneReader: NfcReader = {
  isAvailable: async () => (await (await plugin()).CapacitorNfc.getStatus()).status === "NFC_OK",

  async read(alertMessage, onTag, signal) {
    const { CapacitorNfc } = await plugin();
    // A single permanent listener: the plugin (8.2.10) keeps a tag for which there is no listener, and would report it
    // at the next reading.
    await (listening ??= CapacitorNfc.addListener("nfcEvent", ({ tag }) => hear?.(fromPhone(tag))));
    if (signal.aborted) return;
    hear = onTag;
    signal.addEventListener("abort", () => {
      hear = undefined;
      void CapacitorNfc.stopScanning().catch(() => undefined);
    });
    await CapacitorNfc.startScanning({ alertMessage, invalidateAfterFirstRead: false });
  },
};

/** The part of Web NFC that we use. TypeScript has no types for it. */
interface WebReader extends EventTarget {
  scan(options: { signal: AbortSignal }): Promise<void>;
  write(message: { records: object[] }, options: { signal: AbortSignal }): Promise<void>;
}

interface WebReading extends Event {
  readonly message: { records: readonly { recordType: string; mediaType?: string; data?: DataView }[] };
}

const web = globalThis as { NDEFReader?: new () => WebReader };

const browserReader: NfcReader = {
  isAvailable: async () => web.NDEFReader !== undefined,

  async read(_prompt, onTag, signal) {
    if (!web.NDEFReader) throw new Error("This browser has no NFC");
    const reader = new web.NDEFReader();
    const write: NfcTag["write"] = ({ type, payload }) =>
      reader.write({ records: [{ recordType: "mime", mediaType: type, data: payload }] }, { signal });
    const onReading = (event: Event) => {
      const records = (event as WebReading).message.records.flatMap(({ recordType, mediaType = "", data }) =>
        recordType === "mime" && data
          ? { type: mediaType, payload: new Uint8Array(data.buffer, data.byteOffset, data.byteLength) }
          : [],
      );
      onTag({ records, isWritable: true, write });
    };
    reader.addEventListener("reading", onReading, { signal });
    reader.addEventListener("readingerror", () => onTag({ records: [], isWritable: false, write }), {
      signal,
    });
    await reader.scan({ signal });
  },
};

export const nfcReader = isPhone ? phoneReader : browserReader;

export interface LaunchTag {
  readonly payload?: unknown;
  /** Unless it is true, another app may have faked the tag. */
  readonly isFromPhone?: unknown;
}

/** The phone's package receives the tags that start the app or bring it to the front, and passes them on. */
export interface NfcHost {
  /** Returns each tag only once. */
  consumeNfcAction(): Promise<LaunchTag | undefined>;
  addListener(event: "onNfcAction", listener: (tag: LaunchTag) => unknown): Promise<unknown>;
}

export const nfcHost = registerPlugin<NfcHost>("kestrin/nfc");
