/*
 * Shows the cameras as a grid of cards, each of which opens the page of its camera. `useCameras`
 * brings the cameras and the server's video flag in one reply: `KsPage` gets just the cameras as
 * its data, while the flag is handed to the cards beside it. A card leaves the wording of its
 * state to `statusLine`.
 */
import OffIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import CameraIcon from "~icons/material-symbols/videocam-outline-rounded";
import { Ks, KsEmptyState, KsNote, KsSkeletonList } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useIsOld } from "@/core/data/pageAge";
import { CardGrid } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { KsPage } from "@/widgets/page/KsPage";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import type { CameraInfo } from "./CamerasApi";
import { statusLine } from "./cameraWording";
import { useCameras } from "./useCameras";

export const CamerasPage = () => {
  const list = useCameras();
  // Counts as false while there is no reply.
  const video = list.data?.video ?? false;
  return (
    <KsPage
      wide
      title={S.camTitle}
      actions={<RefreshButton onRefresh={list.reload} />}
      load={{ ...list, data: list.data?.cameras }}
      skeleton={<KsSkeletonList count={4} />}
      failedTitle={S.camNotLoaded}
      why={S.cmLoadFailed}
      empty={<KsEmptyState icon={CameraIcon} title={S.camNone} message={S.camNoneBody} />}
    >
      {(cameras) => (
        <>
          {!video && <KsNote text={S.camNoVideo} />}
          <CardGrid items={cameras}>{(camera) => <CameraCard camera={camera} video={video} />}</CardGrid>
        </>
      )}
    </KsPage>
  );
};

const CameraCard = ({ camera: found, video }: { camera: CameraInfo; video: boolean }) => {
  const isOld = useIsOld();
  // An old list can't vouch for a running relay, so the stream is dropped: the icon loses its
  // success colour and the line says neither streaming nor idle. The name, the recording state and
  // the last error stay.
  const camera = isOld ? { ...found, stream: undefined } : found;
  return (
    <ItemCard
      icon={camera.enabled ? CameraIcon : OffIcon}
      color={camera.stream?.live ? Ks.palette.success : "var(--ks-text-lo)"}
      title={camera.name}
      line={statusLine(camera, video && !isOld)}
      opens
      onTap={() => navigateTo(pathTo("/cameras/:id", { id: camera.id }))}
    >
      {camera.lastError && <p style={{ color: Ks.ink(Ks.palette.danger) }}>{camera.lastError}</p>}
    </ItemCard>
  );
};
