import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { nextTask } from "@/utils/nextTask";

export type Bytes = Uint8Array<ArrayBuffer>;

/** The description inside an ESP-IDF application image. */
export interface FirmwareImage {
  readonly project: string;
  readonly version: string;
  readonly builtAt: string;
  readonly idfVersion: string;
  /** In bytes. */
  readonly size: number;
}

const imageMagic = 0xe9;
const descriptionMagic = 0xab_cd_54_32;
/** The description follows the header of the image and that of its first segment. */
const description = { start: 32, end: 208 };

const textAt = (bytes: Uint8Array, start: number, width: number) => {
  const field = bytes.subarray(start, start + width);
  const end = field.indexOf(0);
  return new TextDecoder().decode(end < 0 ? field : field.subarray(0, end)).trim();
};

export const FirmwareImage = {
  /** Takes a whole file or just its head. Undefined for anything but an application image. */
  parse(bytes: Uint8Array): FirmwareImage | undefined {
    if (bytes.length < description.end || bytes[0] !== imageMagic) return undefined;
    const words = new DataView(bytes.buffer, bytes.byteOffset);
    if (words.getUint32(description.start, true) !== descriptionMagic) return undefined;
    return {
      version: textAt(bytes, 48, 32),
      project: textAt(bytes, 80, 32),
      builtAt: `${textAt(bytes, 128, 16)} ${textAt(bytes, 112, 16)}`.trim(),
      idfVersion: textAt(bytes, 144, 32),
      size: bytes.length,
    };
  },

  contains(bytes: Uint8Array, text: string): boolean {
    const wanted = new TextEncoder().encode(text);
    const [first] = wanted;
    if (first === undefined) return true;
    // `indexOf` finds the next candidate far faster than a loop over megabytes.
    for (let at = bytes.indexOf(first); at >= 0; at = bytes.indexOf(first, at + 1)) {
      let same = 1;
      while (same < wanted.length && bytes[at + same] === wanted[same]) same++;
      if (same === wanted.length) return true;
    }
    return false;
  },
};

const piece = 64 * 1024;

/**
 * SHA-256, in lower-case hexadecimal. In pieces: the engine's own digest takes megabytes in one go, and blocks the
 * page.
 */
export const digestOf = async (bytes: Bytes): Promise<string> => {
  const hash = sha256.create();
  for (let offset = 0; offset < bytes.length; offset += piece) {
    await nextTask();
    hash.update(bytes.subarray(offset, offset + piece));
  }
  return bytesToHex(hash.digest());
};
