/*
 * Loads a device's uptime for the chosen number of days and shows it as a percentage, a line of
 * facts and a strip of slices. The number of days is part of the load's key, so each choice is
 * loaded separately. The inner component keeps no state and derives its figures from the reply
 * through `onlineIn` and `slicesOf`.
 */
import { useState } from "react";
import { KsCard, KsNote, KsParts, KsSegmented, KsSkeleton } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dateText, exactSpanText } from "@/utils/format";
import { Loaded } from "@/widgets/page/Loaded";
import { deviceKey } from "../deviceQueries";
import { percentText } from "../statusWords";
import { onlineIn, slicesOf } from "./availability";
import styles from "./AvailabilityCard.module.css";
import { DeviceHistoryApi, type Uptime } from "./DeviceHistoryApi";

/**
 * A reply that covers 7 days gives slices of 4 hours, and one that covers 24 hours gives slices of
 * about 34 minutes.
 */
const slices = 42;

/** How much of the last day, week or month a device was online, and its outages. */
export const AvailabilityCard = ({ deviceId }: { deviceId: string }) => {
  const [days, setDays] = useState(7);
  const uptime = useLoad({
    key: deviceKey(deviceId, "uptime", days),
    load: ({ backend }) => DeviceHistoryApi.uptime(backend, deviceId, days),
  });
  // Null means that the backend measures no uptime, so the whole card goes away. The check is
  // strict because undefined data must still reach `Loaded`.
  if (uptime.data === null) return null;
  const spans = [
    { value: 1, label: S.ptSpan24h },
    { value: 7, label: S.ptSpan7d },
    { value: 30, label: S.ptSpan30d },
  ];
  return (
    <KsCard gap={14}>
      <Loaded
        small
        load={uptime}
        failedTitle={S.prdAvailability}
        skeleton={<KsSkeleton height={118} radius={12} />}
      >
        {(found) => found && <Availability uptime={found} />}
      </Loaded>
      <KsSegmented label={S.prdAvailability} options={spans} value={days} onChange={setDays} />
      {uptime.data?.limited && <KsNote text={S.hsPlanNote} />}
    </KsCard>
  );
};

const Availability = ({ uptime }: { uptime: Uptime }) => {
  const { from, wentOffline, sessionDrops } = uptime;
  // An `Uptime` is also a `Stretch`, so passing it twice asks about its whole period.
  const { measured, online } = onlineIn(uptime, uptime);
  // A count of zero leaves `false` in the list, which the filter drops; the online time stays even
  // when it is zero.
  const facts = [
    S.hsOnlineOf(online > 0 ? exactSpanText(online) : S.dwUptimeM(0), exactSpanText(measured)),
    wentOffline > 0 && S.hsWentOffline(wentOffline),
    sessionDrops > 0 && S.hsSessionDrops(sessionDrops),
  ].filter(Boolean);
  // When nothing was measured, the division would be 0 / 0, so both texts switch on `measured`
  // first.
  return (
    <div>
      <h2 className={styles.percent}>
        {measured > 0 ? S.hsPctOnline(percentText((100 * online) / measured)) : S.hsNotMeasured}
      </h2>
      <p className={styles.facts}>
        <KsParts text={measured > 0 ? facts.join(" · ") : S.hsMeasuredFromNow} />
      </p>
      <div className={styles.strip} aria-hidden>
        {slicesOf(uptime, slices).map(({ start, state }) => (
          <span key={start} data-state={state} />
        ))}
      </div>
      <div className={styles.ends} aria-hidden>
        <span>{dateText(from, "day", "time24")}</span>
        <span>{S.hsNow}</span>
      </div>
    </div>
  );
};
