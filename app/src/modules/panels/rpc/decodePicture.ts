import { toBase64 } from "@/platform/files/base64";

export type Picture = Awaited<ReturnType<typeof decodePicture>>;

/** Throws for a missing or broken picture, so that neither passes for an answer. */
export const decodePicture = async (bytes: Uint8Array | undefined) => {
  if (!bytes) throw new Error("The reply holds no picture");
  const image = new Image();
  // The reply doesn't name the format. Any type will do here, because the engine detects it from the first bytes.
  image.src = `data:image/png;base64,${toBase64(bytes)}`;
  await image.decode();
  return {
    src: image.src,
    /** Its width for a height of 1. */
    ratio: image.naturalWidth / image.naturalHeight,
  };
};
