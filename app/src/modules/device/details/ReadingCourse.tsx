/*
 * Draws the last 24 hours of one reading under its current value. The course is loaded once per
 * device and key, while the current value follows live updates in a component beside the chart.
 */
import { KsCard, KsSkeleton } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { saidLast } from "@/utils/known";
import { useNow } from "@/utils/useNow";
import { Chart } from "@/widgets/chart/Chart";
import { Loaded } from "@/widgets/page/Loaded";
import { deviceKey } from "../deviceQueries";
import styles from "./ReadingCourse.module.css";
import { fetchCourse, type Reading } from "./readings";
import { useReadingText } from "./useLatest";

interface Props {
  deviceId: string;
  reading: Reading;
}

/**
 * Shared by the skeleton, the chart and the text for an empty day, so the card keeps its height as
 * one replaces another.
 */
const chartHeight = 170;

export const ReadingCourse = ({ deviceId, reading }: Props) => {
  const { key, name, text, isState } = reading;
  // The fetched value is no part of the key, so a new value doesn't load the whole day again.
  // Being below the device's key, the course is renewed when the device is refreshed.
  const course = useLoad({
    key: deviceKey(deviceId, "course", key),
    load: ({ client }) => fetchCourse(client, deviceId, reading),
  });
  // A state is drawn in steps on a fixed scale from 0 to 1, labelled with its own words, such as
  // Off and On. Other readings get no fixed bounds here.
  return (
    <KsCard gap={10}>
      <Now deviceId={deviceId} reading={reading} />
      <Loaded small load={course} skeleton={<KsSkeleton height={chartHeight} radius={12} />}>
        {({ from, to, points }) =>
          points.length === 0 ? (
            <p className={styles.nothing} style={{ height: chartHeight }}>
              {S.avNoReadings}
            </p>
          ) : (
            <Chart
              key={key}
              label={`${name}, ${S.dxeLast24h}`}
              series={[{ points, kind: isState ? "steps" : "area", fill: 0.25 }]}
              valueText={text}
              height={chartHeight}
              {...{ from, to, ...(isState && { min: 0, max: 1, states: [text(0), text(1)] }) }}
            />
          )
        }
      </Loaded>
    </KsCard>
  );
};

/** A component of its own, so that a new value doesn't render the chart again. */
const Now = ({ deviceId, reading }: Props) => {
  // The last known words stay visible together with their age; only without any does the text for
  // unknown appear, and then no age.
  const known = useReadingText(deviceId, reading);
  const now = useNow();
  return (
    <div className={styles.now}>
      <h3>
        <bdi>{reading.name}</bdi>
      </h3>
      <span>{S.dxeLast24h}</span>
      <p>
        <bdi className={styles.value}>{saidLast(known) ?? S.cpUnknown}</bdi>
        <span>{known.is !== "unknown" && agoText(known.at, now)}</span>
      </p>
    </div>
  );
};
