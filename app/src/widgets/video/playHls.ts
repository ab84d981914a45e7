import Player from "hls.js/light";
import { splitSignIn } from "@/platform/net/addressSignIn";
import { hlsLoader } from "./hlsLoader";

/** Plays a playlist in `video` until the returned function is called. */
export const playHls = (video: HTMLVideoElement, address: string, onFail: () => void): (() => void) => {
  const { url, headers } = splitSignIn(address);
  // A camera may be open for days, so what has been played is dropped.
  const hls = new Player({ loader: hlsLoader(url.origin, headers), backBufferLength: 30 });
  hls.on(Player.Events.ERROR, (_, { fatal }) => fatal && onFail());
  hls.loadSource(url.href);
  hls.attachMedia(video);
  return () => hls.destroy();
};
