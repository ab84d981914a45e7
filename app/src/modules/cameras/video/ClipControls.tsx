/*
 * Draws the play button, the slider and the times of a recording. The video element owns the
 * state: its events and each seek copy it into React through `progressOf`, and the controls act on
 * the element itself.
 */
import { useEffect, useState, type CSSProperties, type RefObject } from "react";
import PauseIcon from "~icons/material-symbols/pause-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { start } from "@/widgets/video/playVideo";
import { positionText } from "../cameraWording";
import styles from "./Player.module.css";

const changes = ["play", "pause", "timeupdate", "seeking", "progress", "durationchange"];

/**
 * Without a finite duration, the end of the last buffered range stands in: with 12 seconds loaded
 * the slider runs to 12, and grows as more arrives.
 */
const progressOf = ({ paused, currentTime, duration, buffered }: HTMLVideoElement) => {
  const loaded = buffered.length > 0 ? buffered.end(buffered.length - 1) : 0;
  // A file that is still being written doesn't know its length.
  return { paused, at: currentTime, loaded, length: Number.isFinite(duration) ? duration : loaded };
};

export const ClipControls = ({ videoRef }: { videoRef: RefObject<HTMLVideoElement | null> }) => {
  const [{ paused, at, loaded, length }, setProgress] = useState({
    paused: false,
    at: 0,
    loaded: 0,
    length: 0,
  });
  useEffect(() => {
    const element = videoRef.current!;
    // One signal removes all the listeners at once.
    const shown = new AbortController();
    const look = () => setProgress(progressOf(element));
    for (const change of changes) element.addEventListener(change, look, { signal: shown.signal });
    // `Player` mounts these controls once the video can play, so earlier events have passed
    // unheard.
    look();
    return () => shown.abort();
  }, [videoRef]);

  // Reads the element back at once, so the controlled slider doesn't jump back until the next
  // event.
  const seek = (seconds: number) => {
    const element = videoRef.current!;
    element.currentTime = seconds;
    setProgress(progressOf(element));
  };
  // Dividing by `length || 1` keeps the shares finite at a length of 0, where 0 / 0 would be NaN.
  return (
    <div className={styles.controls} dir="ltr">
      <KsIconButton
        icon={paused ? PlayIcon : PauseIcon}
        label={paused ? S.camPlay : S.camPause}
        onClick={() => (paused ? start(videoRef.current!) : videoRef.current!.pause())}
      />
      <input
        type="range"
        aria-label={S.lbkProgress}
        aria-valuetext={positionText(at)}
        max={length}
        step="any"
        value={at}
        style={{ "--played": at / (length || 1), "--loaded": loaded / (length || 1) } as CSSProperties}
        onChange={({ target }) => seek(target.valueAsNumber)}
      />
      <span aria-hidden>
        {positionText(at)} / {positionText(length)}
      </span>
    </div>
  );
};
