/*
 * Chooses how a camera is shown: a web page, a video player, or pictures drawn from the feed. The
 * first two are unmounted while unwatched, whereas the feed's view stays and merely stops
 * watching, which keeps its last picture.
 */
import NoPictureIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { RetryOnWall } from "@/widgets/RetryOnWall";
import { VideoView } from "@/widgets/video/VideoView";
import { AppWebPage } from "../embed/AppWebPage";
import styles from "./AppCameraTile.module.css";
import type { Camera } from "./Camera";
import type { CameraFeed } from "./CameraFeed";
import { FeedPicture } from "./FeedPicture";

export interface ShownCamera {
  camera: Camera;
  feed: CameraFeed;
  label: string | undefined;
}

/** The picture of a camera, depending on its mode. It has no connection while it isn't watched. */
export const CameraView = ({ camera, feed, label, isWatched }: ShownCamera & { isWatched: boolean }) => {
  const { address = "", mode, fit, muted, controls } = camera;
  if (mode === "embed") return isWatched && <AppWebPage address={address} title={label} autoplay />;
  if (mode === "video")
    return isWatched && <VideoView {...{ address, label, fit, muted, controls }} onFail={feed.fail} />;
  return <FeedPicture {...{ feed, label, fit, isWatched }} />;
};

/**
 * Clearing the failure makes the parent put its view back, and mounting that view is what connects
 * again. A video takes this way too, though its feed fetches nothing and only carries the flag.
 */
export const NoPicture = ({ feed }: { feed: CameraFeed }) => (
  <div className={styles.notice} role="alert" data-failed>
    <NoPictureIcon />
    {S.avNoPicture}
    <KsButton look="text" onClick={feed.again}>
      {S.tryAgain}
    </KsButton>
    <RetryOnWall onRetry={feed.again} />
  </div>
);
