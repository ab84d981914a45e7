import { onBackground, onForeground } from "@/platform/foreground";

const patience = 30_000;

/** The engine may refuse to start sound without a tap: the video then stands, and shows its play mark. */
export const start = (video: HTMLVideoElement) => void video.play().catch(() => undefined);

const feed = async (
  video: HTMLVideoElement,
  address: string,
  isHls: boolean,
  fail: () => void,
  signal: AbortSignal,
) => {
  if (isHls) {
    const { playHls } = await import("./playHls");
    if (signal.aborted) return;
    signal.addEventListener("abort", playHls(video, address, fail));
  } else {
    video.src = address;
    signal.addEventListener("abort", () => {
      // Only this makes the engine close the connection.
      video.removeAttribute("src");
      video.load();
    });
  }
  start(video);
};

/**
 * Plays a file or an HLS stream until the returned function is called, but not while the app is in the background.
 * `onFail` is called if it doesn't start, fails later, or waits for half a minute.
 */
export const playVideo = (
  video: HTMLVideoElement,
  address: string,
  onFail: () => void,
  isHls = address.toLowerCase().includes(".m3u8"),
): (() => void) => {
  const playing = new AbortController();
  const { signal } = playing;
  const fail = () => {
    if (!signal.aborted) onFail();
  };

  let clock: ReturnType<typeof setTimeout> | undefined = setTimeout(fail, patience);
  const calm = () => {
    clearTimeout(clock);
    clock = undefined;
  };
  video.addEventListener("waiting", () => (clock ??= setTimeout(fail, patience)), { signal });
  for (const event of ["canplay", "playing", "pause"]) video.addEventListener(event, calm, { signal });
  video.addEventListener("error", fail, { signal });

  let wasPlaying = false;
  const stops = [
    onBackground(() => {
      wasPlaying = !video.paused;
      video.pause();
    }),
    onForeground(() => wasPlaying && start(video)),
    calm,
    () => playing.abort(),
  ];
  feed(video, address, isHls, fail, signal).catch(fail);
  return () => stops.forEach((stop) => stop());
};
