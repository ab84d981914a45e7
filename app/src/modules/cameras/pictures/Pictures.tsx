/*
 * Loads the pictures of one camera and lays them out as a grid of tiles, each with its time and a
 * mark if it was taken at an alarm.
 */
import PhotoIcon from "~icons/material-symbols/photo-camera-outline-rounded";
import { KsEmptyState, KsSkeletonList } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { PageBody } from "@/widgets/page/KsPage";
import { cameraKeys, CamerasApi, type CameraInfo } from "../CamerasApi";
import styles from "./pictures.module.css";
import { PictureTile } from "./PictureTile";

export const Pictures = ({ camera: { id, name } }: { camera: CameraInfo }) => {
  // `Live` names this same key in `reloads`, so both must go on using `cameraKeys.pictures`.
  const pictures = useLoad({
    key: cameraKeys.pictures(id),
    load: ({ backend }) => CamerasApi.pictures(backend, id),
  });
  // A tile's key joins address and time, so two pictures at one address stay apart if their times
  // differ.
  return (
    <PageBody
      wide
      load={pictures}
      skeleton={<KsSkeletonList count={4} />}
      empty={<KsEmptyState icon={PhotoIcon} title={S.camNoPictures} />}
    >
      {(all) => (
        <div className={styles.grid}>
          {all.map((picture) => (
            <PictureTile key={`${picture.url} ${picture.at}`} picture={picture} title={name}>
              <time>{dateText(picture.at, "day", "time24")}</time>{" "}
              {picture.alarmId && <span className={styles.alarm}>{S.camFromAlarm}</span>}
            </PictureTile>
          ))}
        </div>
      )}
    </PageBody>
  );
};
