import { streamReply } from "@/platform/net/streamReply";
import { MjpegFrames } from "./MjpegFrames";

const patience = 30_000;
const frameTime = 50;
/**
 * How early a picture may come after a late one. Without this, a camera at twenty a second would lose a third of
 * them.
 */
const jitter = 35;

/** The pictures of a motion JPEG, at most twenty a second. Fails when none has come for half a minute. */
export async function* streamPictures(address: string, signal: AbortSignal): AsyncGenerator<ImageBitmap> {
  const frames = new MjpegFrames();
  const stalled = new AbortController();
  let dueAt = 0;
  let clock = setTimeout(() => stalled.abort(), patience);
  try {
    for await (const chunk of streamReply(address, AbortSignal.any([signal, stalled.signal]))) {
      const newest = frames.add(chunk).at(-1);
      if (!newest || performance.now() < dueAt - jitter) continue;
      dueAt = Math.max(dueAt, performance.now()) + frameTime;
      const picture = await createImageBitmap(new Blob([newest])).catch(() => undefined);
      if (!picture) continue;
      clearTimeout(clock);
      clock = setTimeout(() => stalled.abort(), patience);
      yield picture;
    }
  } finally {
    clearTimeout(clock);
  }
}
