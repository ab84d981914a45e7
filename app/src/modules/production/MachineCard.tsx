/*
 * Shows one machine's effectiveness today, the three factors behind it and whether it is running.
 * The figures come from a slow, repeated load over the day's readings, while the running state
 * follows the live signal in between. A third source, the time since when the controller has been
 * offline, takes the place of the running pill, because an old signal says nothing about now.
 */
import MachineIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import { Ks, KsLine, KsSkeleton, KsStatusPill } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useDevice } from "@/core/data/useDevicesById";
import { useLoad } from "@/core/data/useLoad";
import { useReturns } from "@/core/data/useReturns";
import { useLiveValue } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { isoDay, numberText } from "@/utils/format";
import { round } from "@/utils/round";
import { useTimeText } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { Loaded } from "@/widgets/page/Loaded";
import { momentText } from "@/widgets/LastKnownNote";
import { NowPill } from "@/widgets/NowPill";
import type { Machine } from "./Machine";
import styles from "./MachineCard.module.css";
import { overall } from "./oee";
import { fetchOee, fetchSilentSince, productionKey } from "./ProductionApi";

const grey = "var(--ks-text-lo)";
const { success, warning, danger } = Ks.palette;
/**
 * From 0.85 up is good, from 0.6 up to that is a warning, and less is bad. It compares the
 * fraction itself, not the rounded percentage on the card.
 */
const oeeColor = (oee: number) => (oee >= 0.85 ? success : oee >= 0.6 ? warning : danger);
const percent = (fraction: number) => `${round(fraction * 100)}%`;

/**
 * The width of the first background layer draws the bar. An unknown fraction gets an empty bar and
 * a dash, which tells it apart from a real 0%.
 */
const Factor = ({ label, fraction }: { label: string; fraction: number | undefined }) => (
  <div>
    <dt>{label}</dt>
    <dd style={{ backgroundSize: `${percent(fraction ?? 0)} 4px, 100% 4px` }}>
      {fraction === undefined ? "—" : percent(fraction)}
    </dd>
  </div>
);

/** Loads by itself, so that a machine that can't be read doesn't affect the others. */
export const MachineCard = ({ machine }: { machine: Machine }) => {
  // The day is part of the key, so after midnight the card loads new figures instead of keeping
  // yesterday's. The whole machine is in it too, so a changed rate or reading key leads to a new
  // calculation.
  const key = [...productionKey, "oee", useTimeText(isoDay), machine];
  const load = useLoad({
    key,
    // The signal is passed on so that fetchOee can stop between its requests and before it starts
    // a worker.
    load: ({ client }, signal) => fetchOee(client, machine, signal),
    every: rarely,
  });
  const { deviceId, runKey } = machine;
  const heard = useLiveValue({ deviceId, type: "TIMESERIES", key: runKey });
  // Null while the controller is online. The key starts with productionKey, so refreshing the page
  // asks for this again as well.
  const silentSince = useLoad({
    key: [...productionKey, "silentSince", machine.deviceId],
    load: ({ client }) => fetchSilentSince(client, machine),
  }).data;
  useReturns(silentSince ? 1 : 0, key);
  // The stored name may be a former one.
  const deviceName = useDevice(deviceId).data?.name ?? machine.deviceName;
  // Stays undefined both while loading and when fetchOee gives null, as it does for a controller
  // that went offline before today. The card is then grey and has no percentage.
  const oee = load.data ? overall(load.data) : undefined;
  const color = oee === undefined ? grey : oeeColor(oee);
  return (
    <ItemCard
      icon={MachineIcon}
      color={color}
      title={machine.name ?? S.prdMachine}
      line={deviceName}
      trailing={
        oee !== undefined && (
          <strong className={styles.oee} style={{ color: Ks.ink(color) }}>
            {percent(oee)}
          </strong>
        )
      }
    >
      <Loaded small load={load} skeleton={<KsSkeleton height={92} />}>
        {(day) => {
          // The live signal wins over the day's last known state, which is used only until a live
          // value has come. A value of "1" means running, while "0.4" or a text that is no number
          // means not running.
          const running = heard === undefined ? day?.running : Number(heard) >= 0.5;
          return (
            <>
              <dl className={styles.factors}>
                <Factor label={S.prdAvailability} fraction={day?.availability} />
                <Factor label={S.prdPerformance} fraction={day?.performance} />
                <Factor label={S.prdQuality} fraction={day?.quality} />
              </dl>
              <KsLine justify="space-between" className={styles.foot}>
                <bdi>
                  {day && S.prdProduced(numberText(day.produced))}
                  {day && day.rejected >= 1 && ` · ${S.prdRejected(numberText(day.rejected))}`}
                </bdi>
                {silentSince ? (
                  <KsStatusPill dot label={S.pcOfflineSince(momentText(silentSince))} color={grey} />
                ) : (
                  <NowPill label={running ? S.rcpRunning : S.rcpAborted} color={running ? success : grey} />
                )}
              </KsLine>
            </>
          );
        }}
      </Loaded>
    </ItemCard>
  );
};
