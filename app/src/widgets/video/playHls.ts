import Player from "hls.js/light";
import { splitSignIn } from "@/platform/net/addressSignIn";
import { hlsLoader } from "./hlsLoader";

/** Feeds a playlist to `video` until the result is called. */
export const playHls = (video: HTMLVideoElement, address: string, onFail: () => void): (() => void) => {
  const { url, headers } = splitSignIn(address);
  // A camera may show for days: what has been seen is let go.
  const hls = new Player({ loader: hlsLoader(url.origin, headers), backBufferLength: 30 });
  hls.on(Player.Events.ERROR, (_, { fatal }) => fatal && onFail());
  hls.loadSource(url.href);
  hls.attachMedia(video);
  return () => hls.destroy();
};
