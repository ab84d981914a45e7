/*
 * Draws two lists of the hours 0 to 23 and reports both ends on a change, the untouched one as it
 * was. The end may be smaller than the start, as in 22 to 7.
 */
import { KsFieldRow, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import styles from "./settings.module.css";

interface Props {
  start: number;
  end: number;
  onChange: (start: number, end: number) => void;
}

/** A span between two whole hours. They can't be the same, because such a span would never begin. */
export function HourRange({ start, end, onChange }: Props) {
  // Disables the hour that the other list holds: with 22 to 7, 7 can't be chosen as the start, nor
  // 22 as the end. The day in the date doesn't matter, because the label shows the time alone.
  const hoursBut = (taken: number) =>
    Array.from({ length: 24 }, (_, hour) => ({
      value: hour,
      label: dateText(new Date(2000, 0, 1, hour), "time"),
      disabled: hour === taken,
    }));
  return (
    <div className={styles.fields}>
      <KsFieldRow>
        <KsSelect
          label={S.wdFrom}
          options={hoursBut(end)}
          value={start}
          onChange={(hour) => onChange(hour, end)}
        />
        <KsSelect
          label={S.wdTo}
          options={hoursBut(start)}
          value={end}
          onChange={(hour) => onChange(start, hour)}
        />
      </KsFieldRow>
    </div>
  );
}
