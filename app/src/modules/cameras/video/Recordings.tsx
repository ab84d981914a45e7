/*
 * Lists a camera's recordings by day and plays the one that is tapped. `Recordings` loads them,
 * and `Clips` remembers which is shown. Another clip or a retry changes the key of the `Player`,
 * which mounts a new one, as its `onRetry` requires.
 */
import { useState } from "react";
import ClipIcon from "~icons/material-symbols/movie-outline-rounded";
import { KsChip, KsEmptyState, KsSectionHeader, KsSkeletonList } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { byDay } from "@/utils/days";
import { dateText } from "@/utils/format";
import { PageBody } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { cameraKeys, CamerasApi, type CameraInfo, type CamRecording } from "../CamerasApi";
import { clipLabel } from "../cameraWording";
import { Player } from "./Player";
import styles from "./tabs.module.css";

export const Recordings = ({ camera: { id, record } }: { camera: CameraInfo }) => {
  // A hook can't be skipped, so it also runs for a camera that doesn't record, with `enabled`
  // false. The page then shows an empty state of its own.
  const recordings = useLoad({
    key: cameraKeys.recordings(id),
    load: ({ backend }) => CamerasApi.recordings(backend, id),
    enabled: record,
    forget: true,
  });
  return (
    <PageBody wide>
      {record ? (
        <Loaded
          load={recordings}
          skeleton={<KsSkeletonList count={4} />}
          empty={<KsEmptyState icon={ClipIcon} title={S.camNoRecordings} />}
        >
          {(clips) => <Clips clips={clips} />}
        </Loaded>
      ) : (
        <KsEmptyState icon={ClipIcon} title={S.camNotRecording} />
      )}
    </PageBody>
  );
};

/**
 * A recording carries no id, so address and start together identify it, for React as well as for
 * the selected chip.
 */
const keyOf = ({ url, start }: CamRecording) => `${url} ${start}`;

const Clips = ({ clips }: { clips: readonly CamRecording[] }) => {
  // Keeps the clip itself, not its place in the list. After a reload the clips are new objects, so
  // the chips compare keys, and the player stays mounted as long as the key is the same.
  const [shown, show] = useState<CamRecording>();
  // Runs on across clips without a reset: a retry just needs a number other than the last.
  const [attempt, setAttempt] = useState(0);
  return (
    <div className={styles.recordings}>
      {shown && (
        <div className={styles.shown}>
          <Player
            key={`${keyOf(shown)} ${attempt}`}
            address={CamerasApi.url(shown.url)}
            label={clipLabel(shown)}
            onRetry={() => setAttempt(attempt + 1)}
          />
        </div>
      )}
      <div>
        {byDay(clips, ({ start }) => start).map(({ day, items }) => (
          <section key={day}>
            <KsSectionHeader title={dateText(day, "longDay")} />
            <div className={styles.clips}>
              {items.map((clip) => (
                <KsChip
                  key={keyOf(clip)}
                  check={false}
                  selected={shown !== undefined && keyOf(clip) === keyOf(shown)}
                  onTap={() => show(clip)}
                >
                  {clipLabel(clip)}
                </KsChip>
              ))}
            </div>
          </section>
        ))}
      </div>
    </div>
  );
};
