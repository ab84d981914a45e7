/*
 * Shows the latest shifts as a strip of cards, newest first, and marks the one running at the end
 * of the window.
 */
import { Ks, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import type { Downtime, ShiftFigures } from "./Downtime";
import styles from "./downtime.module.css";
import { lostText, percent, shiftDayText } from "./downtimeWording";
import { Section } from "./Section";

const mostShifts = 9;

/**
 * Relies on shifts listed oldest first: of 12, the 4th to 12th stay, and the 12th leads. `to`
 * comes from the reply, not the device's clock. A shift's end is exclusive, so where one shift
 * ends as the next starts, only the later one is marked.
 */
export const Shifts = ({ hasShifts, perShift, to }: Pick<Downtime, "hasShifts" | "perShift" | "to">) => (
  <Section title={S.dtShiftsTitle} hint={!hasShifts && S.dtNoShifts} className={styles.shifts}>
    {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- A keyboard must be able to scroll it. */}
    <ul className={styles.strip} tabIndex={0}>
      {perShift
        .slice(-mostShifts)
        .toReversed()
        .map((shift) => (
          <ShiftCard
            key={`${shift.start} ${shift.name}`}
            shift={shift}
            isNow={shift.start <= to && to < shift.end}
          />
        ))}
    </ul>
  </Section>
);

const ShiftCard = ({ shift, isNow }: { shift: ShiftFigures; isNow: boolean }) => {
  const { name, running, downMs, stops, faults } = shift;
  const day = shiftDayText(shift.day);
  // Without a name the day becomes the heading and its own line is dropped. An unknown running
  // share shows a dash, while a share of 0 is still a figure.
  return (
    <li className={styles.shift} data-now={isNow || undefined}>
      <div className={styles.line}>
        <strong>{name ? S.dtShiftName(name) : day}</strong>
        {isNow && <KsStatusPill dot label={S.dtNow} color={Ks.palette.warning} />}
      </div>
      {name && <p className={styles.small}>{day}</p>}
      <p className={styles.running}>
        <strong>{running === undefined ? "—" : `${percent(running)}%`}</strong>{" "}
        <span className={styles.small}>{S.dtRunningShare}</span>
      </p>
      <p>{lostText(downMs)}</p>
      <p className={styles.small} style={faults > 0 ? { color: Ks.ink(Ks.palette.danger) } : undefined}>
        {`${S.dtStopsN(stops)} · ${S.dtFaultsN(faults)}`}
      </p>
    </li>
  );
};
