import { KsSectionHeader } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { isMissing } from "@/utils/services/failure/failureOf";
import { Loaded } from "@/widgets/page/Loaded";
import { cameraKeys, CamerasApi } from "../CamerasApi";
import styles from "./pictures.module.css";
import { PictureTile } from "./PictureTile";

interface Props {
  alarmId: string;
  /** Hides a failure of its own, because the page already shows one. */
  quiet?: boolean;
}

/** @public What the cameras saw when an alarm was raised. Most alarms have nothing, and then it takes no room. */
export const AlarmPictures = ({ alarmId, quiet = false }: Props) => {
  const pictures = useLoad({
    key: cameraKeys.forAlarm(alarmId),
    load: ({ backend }) => CamerasApi.forAlarm(backend, alarmId),
  });
  // A company without cameras has no pictures: that is no failure.
  const error = quiet || isMissing(pictures.error) ? undefined : pictures.error;
  return (
    <Loaded
      small
      load={{ ...pictures, error, lastKnown: undefined }}
      skeleton={null}
      empty={null}
      failedTitle={S.camAlarmPictures}
    >
      {(all) => (
        <section>
          <KsSectionHeader title={S.camAlarmPictures} />
          <div className={styles.atAlarm}>
            {all.map((picture) => (
              <PictureTile
                key={`${picture.url} ${picture.at}`}
                picture={picture}
                title={picture.camera ?? S.camTitle}
              >
                <time>{[picture.camera, dateText(picture.at, "seconds24")].filter(Boolean).join(" · ")}</time>
                {/* Screen readers have read this as the picture's alt text. */}
                {picture.description && (
                  <p aria-hidden>
                    <bdi>{picture.description}</bdi>
                  </p>
                )}
              </PictureTile>
            ))}
          </div>
        </section>
      )}
    </Loaded>
  );
};
