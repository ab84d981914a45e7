/*
 * Shows one camera in a tile: a notice without an address, a retry after a failure, otherwise the
 * picture with its buttons. The options decide the mode, and a feed made from them holds the
 * failure, the pause and the newest picture. That feed is handed to the full screen too, so both
 * show the same state. The view is watched only while the tile is on screen and hasn't given way
 * to a second player.
 */
import { useMemo, useState } from "react";
import { useStore } from "zustand";
import FullIcon from "~icons/material-symbols/fullscreen-rounded";
import PauseIcon from "~icons/material-symbols/pause-rounded";
import ResumeIcon from "~icons/material-symbols/play-arrow-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import CameraIcon from "~icons/material-symbols/videocam-outline-rounded";
import { S } from "@/generated/S";
import { useOnScreen } from "@/widgets/useOnScreen";
import { useReading } from "../../live/useReading";
import { readText, stateColor } from "../../values/codec";
import { appColor } from "../../values/colors";
import { AppSurface } from "../frame/AppTile";
import { fillOf } from "../frame/light";
import { OverButton } from "../frame/OverButton";
import { TileHead } from "../frame/TileHead";
import type { TileProps } from "../TileProps";
import styles from "./AppCameraTile.module.css";
import { readCamera } from "./Camera";
import { CameraFeed } from "./CameraFeed";
import { CameraView, NoPicture } from "./CameraView";
import { PictureAge } from "./PictureAge";
import { showCamera } from "./showCamera";

/**
 * Before a reading arrives the text is empty, and the chip is left out instead of drawn blank.
 */
const ValueChip = ({ widget: { bind }, live }: Pick<TileProps, "widget" | "live">) => {
  const value = useReading(live, bind.key)?.value;
  const text = value === undefined ? "" : readText(bind, value);
  const color = appColor(stateColor(bind, value)) ?? "#0ea5e9";
  return (
    text && (
      <bdi className={styles.chip} style={fillOf(color)}>
        {text}
      </bdi>
    )
  );
};

const SnapshotButtons = ({ feed }: { feed: CameraFeed }) => {
  // Selects only the pause, so the buttons don't render again for each new picture.
  const isPaused = useStore(feed.state, ({ paused }) => paused);
  return (
    <>
      <OverButton
        icon={isPaused ? ResumeIcon : PauseIcon}
        label={isPaused ? S.avResumeRefresh : S.avPauseRefresh}
        onClick={() => feed.pause(!isPaused)}
      />
      <OverButton icon={RefreshIcon} label={S.avRefreshNow} onClick={feed.refresh} />
    </>
  );
};

export const AppCameraTile = ({ widget, live }: TileProps) => {
  const camera = readCamera(widget.opts);
  const { address, mode, period } = camera;
  // The options are read anew on every render, so the feed depends on the three plain values, not
  // on the camera object. A change of fit or sound keeps the feed with its picture and pause; a
  // new address, mode or period starts another. Without an address, no view is there to watch it.
  const feed = useMemo(() => new CameraFeed(address ?? "", mode, period), [address, mode, period]);
  const hasFailed = useStore(feed.state, ({ failed }) => failed);
  // Kept in state, not in a ref, so that the tile renders again once the element exists and it can
  // be observed.
  const [stage, setStage] = useState<HTMLElement | null>(null);
  const isInView = useOnScreen(stage);
  const [isFull, setFull] = useState(false);
  // An empty label becomes undefined, because the full screen falls back to the name of the kind
  // with ??, which would let an empty string through.
  const shown = { camera, feed, label: widget.style.label || undefined };

  // The flag is set before the layer opens and cleared once its promise resolves, so a video in
  // the tile gives way for that whole time.
  const enlarge = async () => {
    setFull(true);
    await showCamera(shown);
    setFull(false);
  };
  // In full screen a player or a page is a second one, so the tile's stops. Pictures are shared.
  const givesWay = isFull && (mode === "video" || mode === "embed");

  return (
    <AppSurface className={styles.tile}>
      {shown.label && (
        <TileHead icon={CameraIcon} title={shown.label}>
          <PictureAge {...shown} />
        </TileHead>
      )}
      <div ref={setStage} className={styles.stage} data-theme="dark">
        {address === undefined ? (
          <p className={styles.notice}>
            <CameraIcon />
            {S.avNoCamera}
          </p>
        ) : hasFailed ? (
          <NoPicture feed={feed} />
        ) : (
          <>
            <CameraView {...shown} isWatched={isInView && !givesWay} />
            <div className={styles.buttons}>
              {!shown.label && <PictureAge {...shown} />}
              {mode === "snapshot" && <SnapshotButtons feed={feed} />}
              <OverButton icon={FullIcon} label={S.avFullscreen} onClick={() => void enlarge()} />
            </div>
          </>
        )}
        {camera.overlay && <ValueChip widget={widget} live={live} />}
      </div>
    </AppSurface>
  );
};
