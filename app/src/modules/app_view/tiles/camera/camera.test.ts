/*
 * Checks how a stream is cut into pictures and how camera options are read, including broken
 * input.
 */
import { expect, test } from "vitest";
import { readCamera } from "./Camera";
import { MjpegFrames } from "./MjpegFrames";

const jpeg = (...content: number[]) => [0xff, 0xd8, ...content, 0xff, 0xd9];
const cut = (chunks: readonly ArrayLike<number>[]) => {
  const frames = new MjpegFrames();
  return chunks.flatMap((chunk) => frames.add(Uint8Array.from(chunk))).map((frame) => [...frame]);
};

test("a stream gives the same pictures however it is cut into chunks", () => {
  // The first picture holds a lone 0xd9 and a start marker, neither of which may end or restart
  // it.
  const pictures = [jpeg(1, 0xd9, 0xff, 0, 0xff, 0xd8), jpeg(), jpeg(0xff)];
  // Begins with a stray end marker and ends in an unfinished picture; neither may yield a frame.
  const stream = [0xd8, 0xff, 0xd9, ...pictures.flatMap((picture) => [45, 0xff, ...picture]), 0xff, 0xd8, 7];
  for (let size = 1; size <= stream.length; size++) {
    const chunks = Array.from(stream, (_, place) => stream.slice(place * size, (place + 1) * size));
    // An empty chunk after each one checks that the last byte is remembered across it.
    expect(cut(chunks.flatMap((chunk) => [chunk, []]))).toEqual(pictures);
  }
});

test("a picture that doesn't end is dropped, and the next one found", () => {
  expect(cut([[0xff, 0xd8], new Uint8Array(8 * 1024 * 1024), jpeg(1)])).toEqual([jpeg(1)]);
});

// Missing, unreadable and zero values give 5 before the minimum applies; 0.4 rounds to 0 and is
// raised to 1.
test.each([
  [undefined, 5],
  ["abc", 5],
  [0, 5],
  [0.4, 1],
  [2.5, 3],
  [-7, 1],
  ["10", 10],
])("a refresh of %j is one of %i s", (refreshSec, seconds) => {
  expect(readCamera({ refreshSec }).period).toBe(seconds * 1000);
});

test.each(["rtsp://cam/1", "cam/still.jpg", "javascript:alert(1)", "http://", "http:///x", " ", 7])(
  "%j is no camera address",
  (url) => expect(readCamera({ url }).address).toBeUndefined(),
);
