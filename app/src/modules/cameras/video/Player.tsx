import { useEffect, useRef, useState } from "react";
import { KsButton, KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import { onBackground, onForeground } from "@/platform/foreground";
import { passedSince } from "@/utils/passedSince";
import { playVideo } from "@/widgets/video/playVideo";
import { ClipControls } from "./ClipControls";
import styles from "./Player.module.css";

interface Props {
  address: string;
  label: string;
  /** A live stream without sound or controls; otherwise a recording with both. */
  live?: boolean;
  /** Must mount a new player, because this one never tries again. */
  onRetry: () => void;
}

/** After a longer absence a stream lags behind, and its address may have expired. */
const shortAbsence = 30_000;

const Waiting = () => (
  <output className={styles.notice} data-loading>
    <KsSpinner size={32} />
    {S.camConnecting}
  </output>
);

/** A placeholder for the player while the address loads. */
export const Connecting = () => (
  <div className={styles.box} data-theme="dark">
    <Waiting />
  </div>
);

export const Player = ({ onRetry, ...film }: Props) => {
  const [hasFailed, setFailed] = useState(false);
  const leftAt = useRef<number>(undefined);
  useEffect(() => {
    const comeBack = () => {
      const isBehind =
        film.live && leftAt.current !== undefined && passedSince(leftAt.current) > shortAbsence;
      leftAt.current = undefined;
      if (hasFailed || isBehind) onRetry();
    };
    const stops = [onBackground(() => (leftAt.current = Date.now())), onForeground(comeBack)];
    return () => stops.forEach((stop) => stop());
  });
  return (
    <div className={styles.box} data-theme="dark">
      {hasFailed ? (
        <div role="alert" className={styles.notice}>
          {S.camVideoStopped}
          <KsButton look="outlined" onClick={onRetry}>
            {S.camTryAgain}
          </KsButton>
        </div>
      ) : (
        <Film {...film} setFailed={setFailed} />
      )}
    </div>
  );
};

type FilmProps = Omit<Props, "onRetry"> & { setFailed: (failed: boolean) => void };

const Film = ({ address, label, live = false, setFailed }: FilmProps) => {
  const video = useRef<HTMLVideoElement>(null);
  const [isReady, setReady] = useState(false);
  useEffect(
    () => playVideo(video.current!, address, () => setFailed(true), live || undefined),
    [address, live, setFailed],
  );
  return (
    <>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- A camera has none. */}
      <video
        ref={video}
        aria-label={label}
        muted={live}
        playsInline
        disableRemotePlayback
        onCanPlay={() => setReady(true)}
        // The last frame of a stream that has ended must not look live.
        onEnded={() => live && setFailed(true)}
      />
      {!isReady && <Waiting />}
      {isReady && !live && <ClipControls videoRef={video} />}
    </>
  );
};
