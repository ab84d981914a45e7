import NextIcon from "~icons/material-symbols/chevron-right-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import OffIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import CameraIcon from "~icons/material-symbols/videocam-outline-rounded";
import { Ks, KsCard, KsEmptyState, KsIconButton, KsIconChip, KsNote, KsSkeletonList } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import type { CameraInfo } from "./CamerasApi";
import styles from "./CamerasPage.module.css";
import { statusLine } from "./cameraWording";
import { useCameras } from "./useCameras";

export const CamerasPage = () => {
  const list = useCameras();
  const video = list.data?.video ?? false;
  return (
    <KsPage
      wide
      title={S.camTitle}
      actions={<KsIconButton icon={RefreshIcon} label={S.refresh} onClick={() => void list.reload()} />}
      load={{ ...list, data: list.data?.cameras }}
      skeleton={<KsSkeletonList count={4} padding={0} />}
      failedTitle={S.camNotLoaded}
      why={S.cmLoadFailed}
      empty={<KsEmptyState icon={CameraIcon} title={S.camNone} message={S.camNoneBody} />}
    >
      {(cameras) => (
        <>
          {!video && <KsNote text={S.camNoVideo} />}
          <div className={styles.cameras}>
            {cameras.map((camera) => (
              <CameraCard key={camera.id} camera={camera} video={video} />
            ))}
          </div>
        </>
      )}
    </KsPage>
  );
};

const CameraCard = ({ camera: found, video }: { camera: CameraInfo; video: boolean }) => {
  const isOld = useIsOld();
  const camera = isOld ? { ...found, stream: undefined } : found;
  return (
    <KsCard className={styles.card} onTap={() => navigateTo(pathTo("/cameras/:id", { id: camera.id }))}>
      <KsIconChip
        icon={camera.enabled ? CameraIcon : OffIcon}
        color={camera.stream?.live ? Ks.palette.success : "var(--ks-text-lo)"}
        size={44}
      />
      <span className={styles.texts}>
        <strong>
          <bdi>{camera.name}</bdi>
        </strong>{" "}
        <span>{statusLine(camera, video && !isOld)}</span>{" "}
        {camera.lastError && <span style={{ color: Ks.ink(Ks.palette.danger) }}>{camera.lastError}</span>}
      </span>
      <NextIcon aria-hidden className={styles.next} />
    </KsCard>
  );
};
