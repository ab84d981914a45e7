/*
 * Draws a feed's newest picture on a canvas and watches the feed while it is itself watched. React
 * renders only when a picture first appears or goes; the drawing follows the store directly.
 */
import { useEffect, useLayoutEffect, useRef } from "react";
import { useStore } from "zustand";
import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./AppCameraTile.module.css";
import type { Camera } from "./Camera";
import type { CameraFeed } from "./CameraFeed";

interface Props {
  feed: CameraFeed;
  label: string | undefined;
  fit: Camera["fit"];
  isWatched: boolean;
}

/** The newest picture of a camera. Up to twenty a second are drawn on the canvas without React. */
export const FeedPicture = ({ feed, label, fit, isWatched }: Props) => {
  const canvas = useRef<HTMLCanvasElement>(null);
  const hasPicture = useStore(feed.state, ({ picture }) => picture !== undefined);
  useEffect(() => (isWatched ? feed.watch() : undefined), [feed, isWatched]);

  // Draws once before subscribing, since a subscription reports only later changes: a full screen
  // opened between two snapshots shows the shared picture at once.
  useLayoutEffect(() => {
    const draw = () => {
      const [{ picture }, element] = [feed.state.getState(), canvas.current];
      if (!picture || !element) return;
      const { width, height } = picture;
      // Setting a canvas's size clears it, even to the same value, so this happens only when the
      // size changes.
      if (element.width !== width || element.height !== height) Object.assign(element, { width, height });
      // Must stay synchronous: the feed closes the former picture right after the state change.
      element.getContext("2d", { alpha: false })?.drawImage(picture, 0, 0);
    };
    draw();
    return feed.state.subscribe(draw);
  }, [feed]);

  return (
    <div className={styles.picture}>
      <canvas
        ref={canvas}
        hidden={!hasPicture}
        style={{ objectFit: fit }}
        {...(label && { role: "img", "aria-label": label })}
      />
      {!hasPicture && isWatched && <KsSpinner label={S.ksLoading} />}
    </div>
  );
};
