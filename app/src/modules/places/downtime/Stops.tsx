import EditIcon from "~icons/material-symbols/edit-note-outline-rounded";
import { Ks, KsButton, KsCard, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import { StopRow } from "./Downtime";
import styles from "./downtime.module.css";
import { reasonName, stopLook, stopTimes } from "./downtimeWording";
import { Section } from "./Section";

const mostStops = 50;

interface Props {
  stops: readonly StopRow[];
  onSayWhy: (stop: StopRow) => void;
}

export const Stops = ({ stops, onSayWhy }: Props) => (
  <Section title={S.dtStopsTitle} hint={S.dtStopsHint}>
    {stops.length === 0 ? (
      <p className={styles.quiet}>{S.dtStopsEmpty}</p>
    ) : (
      <KsCard padding={0}>
        <ul>
          {stops.slice(0, mostStops).map((stop) => (
            <Stop key={stop.id} stop={stop} onSayWhy={() => onSayWhy(stop)} />
          ))}
        </ul>
      </KsCard>
    )}
  </Section>
);

const Stop = ({ stop, onSayWhy }: { stop: StopRow; onSayWhy: () => void }) => {
  const { asset, path, end, note, by } = stop;
  const look = stopLook(stop.state);
  const code = StopRow.idIfDifferent(stop);
  const reason = reasonName(stop.reasonKey, stop.reason);
  const isSaid = Boolean(reason || note);
  return (
    <li className={styles.stop}>
      <div className={styles.line}>
        <div className={styles.words}>
          <p>
            <strong>
              <bdi>{asset}</bdi>
            </strong>{" "}
            {code && <bdi className={`${styles.small} ${styles.code}`}>{code}</bdi>}
          </p>
          {path.length > 0 && <p className={styles.small}>{path.join(" › ")}</p>}
        </div>
        <KsStatusPill dot {...look} />
      </div>
      <p className={styles.times} style={end === undefined ? { color: Ks.ink(look.color) } : undefined}>
        {useTimeText((now) => stopTimes(stop, now))}
      </p>
      <div className={styles.line}>
        <div className={styles.words}>
          <p>{reason ? <bdi>{reason}</bdi> : <i className={styles.quiet}>{S.dtNotSaid}</i>}</p>
          {note && (
            <p className={styles.quiet}>
              <bdi>{note}</bdi>
            </p>
          )}
          {by && isSaid && <p className={styles.small}>{S.dtSaidBy(by)}</p>}
        </div>
        <KsButton
          look="text"
          icon={EditIcon}
          className={styles.sayWhy}
          aria-label={S.dtWhyStopped(asset)}
          onClick={onSayWhy}
        >
          {isSaid ? S.dtChangeWhy : S.dtSayWhy}
        </KsButton>
      </div>
    </li>
  );
};
