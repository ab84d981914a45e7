import { useEffect, useEffectEvent, type RefObject } from "react";
import { readCode, type ScannedCode } from "./readCode";

const pause = 100;
/** Larger pictures take longer and are read no better. */
const finest = 720;

/** Draws what `video` shows inside `frame`. The video covers its box, so a part of it is out of sight. */
const drawFrame = (canvas: HTMLCanvasElement, video: HTMLVideoElement, frame: HTMLElement) => {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  const side = Math.min(frame.clientWidth / scale, videoWidth, videoHeight);
  canvas.width = canvas.height = Math.round(Math.min(side, finest));
  const [left, top] = [(videoWidth - side) / 2, (videoHeight - side) / 2];
  canvas
    .getContext("2d", { willReadFrequently: true })
    ?.drawImage(video, left, top, side, side, 0, 0, canvas.width, canvas.height);
};

/** Looks for codes inside `frame`, the middle of the video, until the first one. */
export const useCodeReader = (
  video: RefObject<HTMLVideoElement | null>,
  frame: RefObject<HTMLElement | null>,
  onCode: (code: ScannedCode) => void,
): void => {
  const found = useEffectEvent(onCode);
  useEffect(() => {
    const canvas = document.createElement("canvas");
    let timer = 0;
    let stopped = false;
    const look = async () => {
      let code: ScannedCode | undefined;
      if (video.current?.videoWidth && frame.current) {
        drawFrame(canvas, video.current, frame.current);
        // A picture that can't be read is like one without a code: the next one comes at once.
        code = await readCode(canvas).catch(() => undefined);
      }
      if (stopped) return;
      if (code) found(code);
      else timer = window.setTimeout(() => void look(), pause);
    };
    void look();
    return () => {
      stopped = true;
      clearTimeout(timer);
    };
  }, [video, frame]);
};
