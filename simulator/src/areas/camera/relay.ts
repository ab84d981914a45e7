import { readFile } from "node:fs/promises";
import type { Context } from "hono";

// A camera uses real time: a test that skips a week doesn't get a week of video.

const PIECE_SECONDS = 3;
const PIECES = 2;
const TICKS_PER_SECOND = 10_240;
const PIECES_LISTED = 5;

export const clipFile = (name: string) => readFile(new URL(`clip/${name}`, import.meta.url));

/** The newest segments of a stream that was started at this real time. */
export function livePlaylist(startedAt: number) {
  const first = Math.floor((Date.now() - startedAt) / 1000 / PIECE_SECONDS);
  return [
    "#EXTM3U",
    "#EXT-X-VERSION:7",
    `#EXT-X-TARGETDURATION:${PIECE_SECONDS}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    '#EXT-X-MAP:URI="start.mp4"',
    ...Array.from({ length: PIECES_LISTED }, (_, at) => `#EXTINF:${PIECE_SECONDS},\n${first + at}.m4s`),
    "",
  ].join("\n");
}

/** The clip repeats while its time goes on: each segment gets the timestamp of its place in the stream. */
export async function livePiece(number: number) {
  const piece = await clipFile(`yard-${number % PIECES}.m4s`);
  piece.writeBigUInt64BE(BigInt(number * PIECE_SECONDS * TICKS_PER_SECOND), piece.indexOf("tfdt") + 8);
  return piece;
}

/** A video, or the range of it that was asked for. */
export function sendVideo(request: Context, video: Buffer) {
  const headers = { "content-type": "video/mp4", "accept-ranges": "bytes" };
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(request.req.header("range") ?? "") ?? [];
  if (first === undefined) return request.body(new Uint8Array(video), 200, headers);
  const [from, to] = [Number(first), Math.min(last ? Number(last) : Infinity, video.length - 1)];
  if (from > to) return request.body(null, 416, { "content-range": `bytes */${video.length}` });
  const range = { "content-range": `bytes ${from}-${to}/${video.length}` };
  return request.body(new Uint8Array(video.subarray(from, to + 1)), 206, { ...headers, ...range });
}
