import { pickFile } from "./pickFile";

interface Size {
  /** Pixels of the longer side. A smaller picture stays as small as it is. */
  readonly longestSide: number;
  /** Of the JPEG, from 0 to 1. */
  readonly quality?: number;
}

/** An upright JPEG, without the place and time that a camera writes into its own. Fails for what is no picture. */
export const scalePicture = async (picture: Blob, { longestSide, quality = 0.82 }: Size): Promise<Blob> => {
  const image = await createImageBitmap(picture);
  const scale = Math.min(1, longestSide / Math.max(image.width, image.height));
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  const canvas = new OffscreenCanvas(scaled(image.width), scaled(image.height));
  const pen = canvas.getContext("2d")!;
  // What is see-through would turn black.
  pen.fillStyle = "white";
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.imageSmoothingQuality = "high";
  pen.drawImage(image, 0, 0, canvas.width, canvas.height);
  image.close();
  return canvas.convertToBlob({ type: "image/jpeg", quality });
};

/** A picture from the gallery or the camera, scaled; nothing when people choose none. Call it straight from a tap. */
export const pickPicture = async ({ fromCamera = false, ...size }: Size & { fromCamera?: boolean }) => {
  const file = await pickFile({ accept: "image/*", fromCamera });
  return file && scalePicture(file, size);
};
