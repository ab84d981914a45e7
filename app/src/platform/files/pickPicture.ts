import { pickFile } from "./pickFile";

interface Size {
  /** Pixels of the longer side. A smaller picture stays as small as it is. */
  readonly longestSide: number;
  /** Of the JPEG, from 0 to 1. */
  readonly quality?: number;
  /** Keeps a PNG as a PNG, with sharp lines and transparency. */
  readonly keepPng?: boolean;
}

/**
 * An upright JPEG, without the place and time that a camera stores in its own. Rejects anything that isn't a picture.
 */
export const scalePicture = async (picture: Blob, size: Size): Promise<Blob> => {
  const { longestSide, quality = 0.82, keepPng = false } = size;
  const isPng = keepPng && picture.type === "image/png";
  const image = await createImageBitmap(picture);
  const scale = Math.min(1, longestSide / Math.max(image.width, image.height));
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  const canvas = new OffscreenCanvas(scaled(image.width), scaled(image.height));
  const pen = canvas.getContext("2d")!;
  // Transparent parts would turn black.
  pen.fillStyle = "white";
  if (!isPng) pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.imageSmoothingQuality = "high";
  pen.drawImage(image, 0, 0, canvas.width, canvas.height);
  image.close();
  return canvas.convertToBlob({ type: isPng ? "image/png" : "image/jpeg", quality });
};

/** A picture from the gallery or the camera, scaled; nothing when people choose none. Call it straight from a tap. */
export const pickPicture = async ({ fromCamera = false, ...size }: Size & { fromCamera?: boolean }) => {
  const file = await pickFile({ accept: "image/*", fromCamera });
  return file && scalePicture(file, size);
};
