/*
 * Opens a camera in a full-screen layer, on the same feed as the tile that called it, so pictures,
 * pauses and failures are shared.
 */
import { useStore } from "zustand";
import { KsFullScreen, openLayer } from "@/config/themes";
import { Zoomable } from "@/widgets/zoom/Zoomable";
import { appKindName } from "../../kinds/kindNames";
import { CameraView, NoPicture, type ShownCamera } from "./CameraView";
import { PictureAge } from "./PictureAge";

/**
 * Overrides the fit and the controls on a copy, which leaves the tile's camera as it was. It
 * counts as watched for as long as it is mounted.
 */
const WholePicture = ({ camera, feed, label }: ShownCamera) =>
  useStore(feed.state, ({ failed }) => failed) ? (
    <NoPicture feed={feed} />
  ) : (
    <Zoomable>
      <CameraView
        camera={{ ...camera, fit: "contain", controls: true }}
        feed={feed}
        label={label}
        isWatched
      />
    </Zoomable>
  );

/** A camera in full screen, where it goes on updating. */
export const showCamera = (shown: ShownCamera) =>
  openLayer((layer) => (
    <KsFullScreen
      stage
      layer={layer}
      title={shown.label ?? appKindName("camera")}
      actions={<PictureAge {...shown} />}
    >
      <WholePicture {...shown} />
    </KsFullScreen>
  ));
