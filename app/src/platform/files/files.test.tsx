import { expect, test } from "vitest";
import { pickFile } from "./pickFile";
import { scalePicture } from "./pickPicture";
import { sendBytes } from "../net/sendBytes";

const seeThrough = (width: number, height: number) => {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext("2d");
  return canvas.convertToBlob();
};

test.each([
  [1600, 900, 400, 225],
  [900, 1600, 225, 400],
  [120, 80, 120, 80],
  [4000, 1, 400, 1],
])("a picture of %i by %i becomes a JPEG of %i by %i, on white", async (width, height, ...size) => {
  const scaled = await scalePicture(await seeThrough(width, height), { longestSide: 400 });
  const image = await createImageBitmap(scaled);
  const pen = new OffscreenCanvas(1, 1).getContext("2d")!;
  pen.drawImage(image, 0, 0);
  expect([scaled.type, image.width, image.height]).toEqual(["image/jpeg", ...size]);
  expect([...pen.getImageData(0, 0, 1, 1).data]).toEqual([255, 255, 255, 255]);
});

test("a picker that is closed gives nothing and leaves nothing behind", async () => {
  const picked = pickFile();
  document.querySelector("input[type=file]")?.dispatchEvent(new Event("cancel"));
  expect(await picked).toBeUndefined();
  expect(document.querySelector("input[type=file]")).toBeNull();
});

test("an upload tells how far it is, and gives a refusal as a reply", async () => {
  const sent: number[] = [];
  const onProgress = (bytes: number) => sent.push(bytes);
  const reply = await sendBytes(`${location.origin}/nowhere.bin`, new Uint8Array(40_000), { onProgress });
  expect([reply.status, sent.at(-1)]).toEqual([404, 40_000]);
});

test("an upload that breaks off on the way has not arrived", async () => {
  // Larger than the network buffers on the way. The test browser reports every byte to its debugger, which delays all
  // other views.
  const upload = sendBytes("http://127.0.0.1:2/", new Uint8Array(8_000_000));
  await expect(upload).rejects.toMatchObject({ name: "UploadError", mayHaveArrived: false });
});
