import { toBase64 } from "@/platform/files/base64";

export type Picture = Awaited<ReturnType<typeof decodePicture>>;

/** Fails without a picture and with a broken one, so that neither passes for an answer. */
export const decodePicture = async (bytes: Uint8Array | undefined) => {
  if (!bytes) throw new Error("The reply holds no picture");
  const image = new Image();
  // A reply names no format. Whichever is said here, the engine goes by the first bytes.
  image.src = `data:image/png;base64,${toBase64(bytes)}`;
  await image.decode();
  return {
    src: image.src,
    /** Its width for a height of 1. */
    ratio: image.naturalWidth / image.naturalHeight,
  };
};
