import { useEffect, useEffectEvent, useRef, useState } from "react";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import { playVideo, start } from "./playVideo";
import styles from "./VideoView.module.css";

interface Props {
  /** A file, or an HLS playlist when it holds ".m3u8". */
  address: string;
  label: string | undefined;
  fit?: "contain" | "cover";
  muted?: boolean;
  /** A tap pauses and plays. */
  controls?: boolean;
  /** Called if it doesn't start, fails or stalls. The view itself never retries: render a new one. */
  onFail: () => void;
}

/** A video that starts by itself and repeats. It fills its container, which should be dark. */
export function VideoView({ address, label, fit = "contain", muted = true, controls, onFail }: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const [state, setState] = useState<"waiting" | "playing" | "standing">("waiting");
  const fail = useEffectEvent(onFail);
  useEffect(() => playVideo(video.current!, address, () => fail()), [address]);

  const toggle = () => (video.current?.paused ? start(video.current) : video.current?.pause());
  return (
    <div className={styles.view}>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- A camera has none. */}
      <video
        ref={video}
        aria-label={label}
        style={{ objectFit: fit }}
        muted={muted}
        loop
        playsInline
        disableRemotePlayback
        onCanPlay={({ currentTarget }) => setState(currentTarget.paused ? "standing" : "playing")}
        onPlaying={() => setState("playing")}
        onPause={() => setState("standing")}
        onWaiting={() => setState("waiting")}
      />
      {state === "waiting" ? (
        <span className={styles.waiting}>
          <KsSpinner label={S.ksLoading} />
        </span>
      ) : (
        (controls || state === "standing") && (
          <button type="button" aria-label={state === "playing" ? S.avPause : S.camPlay} onClick={toggle}>
            {state === "standing" && <PlayIcon />}
          </button>
        )
      )}
    </div>
  );
}
