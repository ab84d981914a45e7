/*
 * Shows the latest values of a device as tiles and draws the last day of one of them above. The
 * loaded record is turned into sorted readings; the list keeps which key was chosen and whether it
 * is unfolded, and a tile reports a tap back to it. Only readings that can be drawn as a line are
 * tappable.
 */
import { useRef, useState } from "react";
import ExpandIcon from "~icons/material-symbols/expand-more-rounded";
import { KsButton, KsNote, KsSectionHeader, KsSkeleton } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { useKnownText } from "@/widgets/useKnownText";
import styles from "./LiveReadings.module.css";
import { ReadingCourse } from "./ReadingCourse";
import { readingsOf, type Reading } from "./readings";
import { useLatest, useReadingText } from "./useLatest";

/** As many as fill whole rows of two and of three. A controller reports dozens. */
const shownAtFirst = 6;

/** @public A device's live readings. The one that people choose also shows its last 24 hours. */
export const LiveReadings = ({ deviceId }: { deviceId: string }) => (
  <section aria-label={S.ddpLive}>
    <KsSectionHeader title={S.ddpLive} />
    <div className={styles.parts}>
      <Loaded small load={useLatest(deviceId)} skeleton={<KsSkeleton height={280} radius={22} />}>
        {(latest) => <Readings deviceId={deviceId} readings={readingsOf(latest)} />}
      </Loaded>
    </div>
  </section>
);

const Readings = ({ deviceId, readings }: { deviceId: string; readings: readonly Reading[] }) => {
  // The key is kept and not the reading: readingsOf builds new objects each time, so a stored one
  // would go on showing an old value.
  const [chosenKey, setChosenKey] = useState<string>();
  const [showsAll, setShowsAll] = useState(false);
  const course = useRef<HTMLDivElement>(null);
  // Has to stay below the hooks, as their number must not change when the first reading comes in.
  if (readings.length === 0) return <KsNote text={S.avNothingReported} />;

  // Before a choice, or when the chosen key is no longer reported, the first reading with a course
  // is taken. With "mode" as text and a power value, that is the power. If there are only texts,
  // no chart is shown.
  const chosen = readings.find(({ key }) => key === chosenKey) ?? readings.find(({ hasCourse }) => hasCourse);
  const choose = ({ key }: Reading) => {
    setChosenKey(key);
    // The chart stands above the tiles and may be out of sight after a tap further down. "nearest"
    // moves nothing if it is already in view.
    course.current?.scrollIntoView({ block: "nearest" });
  };
  // Of 14 readings 6 are shown with a button for the rest. Once unfolded, both lengths are equal
  // and the button goes.
  const shown = showsAll ? readings : readings.slice(0, shownAtFirst);
  return (
    <>
      {chosen && (
        <div ref={course} className={styles.course}>
          <ReadingCourse deviceId={deviceId} reading={chosen} />
        </div>
      )}
      <div className={styles.tiles}>
        {shown.map((reading) => (
          <ReadingTile
            key={reading.key}
            {...{ deviceId, reading }}
            isChosen={reading === chosen}
            onChoose={choose}
          />
        ))}
      </div>
      {shown.length < readings.length && (
        <KsButton look="text" icon={ExpandIcon} onClick={() => setShowsAll(true)}>
          {S.avShowMore}
        </KsButton>
      )}
    </>
  );
};

interface TileProps {
  deviceId: string;
  reading: Reading;
  isChosen: boolean;
  onChoose: (reading: Reading) => void;
}

const ReadingTile = ({ deviceId, reading, isChosen, onChoose }: TileProps) => {
  const words = useKnownText(useReadingText(deviceId, reading), String);
  // A text has nothing to open, so its tile is a plain box that the keyboard skips and that isn't
  // announced as a button.
  const Box = reading.hasCourse ? "button" : "div";
  return (
    <Box
      className={styles.tile}
      {...(reading.hasCourse && {
        type: "button",
        "aria-pressed": isChosen,
        onClick: () => onChoose(reading),
      })}
    >
      <bdi className={styles.name}>{reading.name}</bdi>
      <bdi className={styles.value}>{words}</bdi>
    </Box>
  );
};
