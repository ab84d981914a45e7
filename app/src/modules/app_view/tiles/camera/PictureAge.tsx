/*
 * Tells how old the newest picture is, checked each second and on every change of the feed.
 */
import { useSyncExternalStore } from "react";
import { S } from "@/generated/S";
import { onEvery } from "@/utils/useNow";
import { passedSince } from "@/utils/passedSince";
import { dur } from "../../values/formats";
import styles from "./AppCameraTile.module.css";
import type { ShownCamera } from "./CameraView";

/** A stream says its age only once it has stood still for so many seconds. */
const stall = 3;

export const PictureAge = ({ camera: { mode }, feed }: Omit<ShownCamera, "label">) => {
  const age = useSyncExternalStore(
    (listener) => {
      const stops = [onEvery.second(listener), feed.state.subscribe(listener)];
      return () => stops.forEach((stop) => stop());
    },
    () => {
      // Returns text, so React renders only when the words change. A stream's picture aged 2.9 s
      // counts as 2 and says nothing; at 3 s the age appears. From 60 s on, the longer format
      // takes over.
      const { arrivedAt } = feed.state.getState();
      if (arrivedAt === undefined) return undefined;
      const seconds = Math.floor(passedSince(arrivedAt) / 1000);
      if (mode === "mjpeg" && seconds < stall) return undefined;
      return seconds < 60 ? S.avDurS(seconds) : dur(seconds * 1000);
    },
  );
  return age && <time className={styles.age}>{age}</time>;
};
