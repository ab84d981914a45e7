/*
 * Plays a camera's live stream, with a button to take a picture. For a camera that is switched off
 * `Watching` isn't mounted, so nothing asks the server to start its relay. A retry raises
 * `attempt`, which is part of both the load's key and the player's, so a new address comes with a
 * new player.
 */
import { useState } from "react";
import PhotoIcon from "~icons/material-symbols/photo-camera-outline-rounded";
import OffIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import { KsButton, KsEmptyState } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { PageBody } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { cameraKeys, CamerasApi, type CameraInfo } from "../CamerasApi";
import { Connecting, Player } from "./Player";
import styles from "./tabs.module.css";

export const Live = ({ camera }: { camera: CameraInfo }) => (
  <PageBody wide>
    {camera.enabled ? <Watching camera={camera} /> : <KsEmptyState icon={OffIcon} title={S.camOff} />}
  </PageBody>
);

const Watching = ({ camera: { id, name } }: { camera: CameraInfo }) => {
  // Each attempt asks for an address of its own: that of a stream that broke may have lapsed.
  const [attempt, setAttempt] = useState(0);
  const retry = () => setAttempt(attempt + 1);
  // A second answer under the same key could bring another address and restart the film, whose
  // effect depends on it. Hence `freshFor: Infinity`.
  const { data: address, error } = useLoad({
    key: cameraKeys.live(id, attempt),
    load: ({ backend }) => CamerasApi.watch(backend, id),
    freshFor: Infinity,
    forget: true,
  });
  // Stands apart from the stream: the button is there while connecting and after a failure too.
  const taking = useAction({
    run: (_, { backend }) => CamerasApi.takePicture(backend, id),
    done: S.camPictureTaken,
    failed: S.cmSomethingWrong,
    reloads: [cameraKeys.pictures(id)],
  });
  // The address is looked at first, so an error that comes beside one doesn't take the player
  // away.
  return (
    <div className={styles.live}>
      {address !== undefined ? (
        <Player key={attempt} live address={address} label={name} onRetry={retry} />
      ) : error === undefined ? (
        <Connecting />
      ) : (
        <LoadFailed title={S.camVideoStopped} message={whyNotDone(error, S.cmLoadFailed)} onRetry={retry} />
      )}
      <KsButton look="outlined" icon={PhotoIcon} busy={taking.isBusy()} onClick={() => void taking.run()}>
        {S.camTakePicture}
      </KsButton>
    </div>
  );
};
