import type { Page } from "@playwright/test";

/** A tag is the bytes of its NDEF message. */
export type Tag = readonly number[];

interface Written {
  readonly mediaType: string;
  readonly data: Uint8Array;
}

export const tagWith = (payload: string | Uint8Array, type = "application/vnd.kestrin.action"): Tag => {
  const bytes = Buffer.from(payload);
  const isShort = bytes.length < 256;
  const length = isShort ? [bytes.length] : [0, 0, bytes.length >> 8, bytes.length & 0xff];
  // The header of the first and only record of its message, with a MIME media type.
  return [isShort ? 0xd2 : 0xc2, type.length, ...length, ...Buffer.from(type), ...bytes];
};

export const readTag = (tag: Tag) => {
  const [flags = 0, typeLength = 0] = tag;
  const rest = Buffer.from(tag.slice(flags & 0x10 ? 3 : 6));
  return { type: rest.subarray(0, typeLength).toString(), payload: rest.subarray(typeLength).toString() };
};

/** Headless Chromium has no NFC. This gives it a reader, and lets the test hold a tag to it. */
export const fitNfcReader = async (page: Page) => {
  let held: Tag = [];
  await page.exposeFunction("writeTag", (type: string, data: number[]) => {
    held = tagWith(Uint8Array.from(data), type);
  });
  await page.addInitScript(() => {
    class NDEFReader extends EventTarget {
      async scan({ signal }: { signal: AbortSignal }) {
        const hear = (event: Event) =>
          this.dispatchEvent(Object.assign(new Event("reading"), { message: (event as CustomEvent).detail }));
        addEventListener("tag", hear, { signal });
      }
      write({ records: [record] }: { records: [Written] }): unknown {
        return Reflect.get(window, "writeTag")(record.mediaType, [...record.data]);
      }
    }
    Object.assign(window, { NDEFReader });
  });
  return {
    /** The last tag that was held to the phone, with what was written to it. */
    get tag() {
      return held;
    },
    async hold(tag: Tag) {
      held = tag;
      await page.evaluate(({ type, payload }) => {
        const data = new DataView(new TextEncoder().encode(payload).buffer);
        const records = type ? [{ recordType: "mime", mediaType: type, data }] : [];
        dispatchEvent(new CustomEvent("tag", { detail: { records } }));
      }, readTag(tag));
    },
  };
};
