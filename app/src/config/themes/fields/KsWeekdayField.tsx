import { tick } from "@/platform/haptics";
import { dateText } from "@/utils/format";
import styles from "./KsWeekdayField.module.css";

interface Props {
  label: string;
  /** 0 is Sunday, 6 is Saturday. Given back in that order. */
  value: readonly number[];
  onChange: (days: number[]) => void;
}

const week = [0, 1, 2, 3, 4, 5, 6];
/** 7 January 2024 was a Sunday. */
const dateOf = (day: number) => new Date(2024, 0, 7 + day);

export function KsWeekdayField({ label, value, onChange }: Props) {
  const toggle = (day: number) => {
    tick();
    onChange(week.filter((other) => value.includes(other) !== (other === day)));
  };
  return (
    <fieldset>
      <legend className={styles.label}>{label}</legend>
      <div className={styles.days}>
        {week.map((day) => (
          <button
            key={day}
            type="button"
            className={styles.day}
            aria-label={dateText(dateOf(day), "longWeekday")}
            aria-pressed={value.includes(day)}
            onClick={() => toggle(day)}
          >
            <span>{dateText(dateOf(day), "weekdayInitial")}</span>
          </button>
        ))}
      </div>
    </fieldset>
  );
}
