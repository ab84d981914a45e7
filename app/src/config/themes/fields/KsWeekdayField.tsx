/*
 * Shows the week as seven toggle buttons, Sunday first, and keeps no state of its own. A tap gives
 * a short haptic tick and hands a new list to `onChange`; a button looks pressed only once the
 * parent passes that list back as `value`.
 */
import { tick } from "@/platform/haptics";
import { weekdayText } from "@/utils/days";
import styles from "./KsWeekdayField.module.css";

interface Props {
  label: string;
  /** 0 is Sunday, 6 is Saturday. Given back in that order. */
  value: readonly number[];
  onChange: (days: number[]) => void;
}

const week = [0, 1, 2, 3, 4, 5, 6];

export function KsWeekdayField({ label, value, onChange }: Props) {
  const toggle = (day: number) => {
    tick();
    // Flips only the tapped day. Filtering `week` keeps the order whatever order `value` has: [3]
    // with a tap on 0 gives [0, 3].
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
            aria-label={weekdayText(day, "longWeekday")}
            aria-pressed={value.includes(day)}
            onClick={() => toggle(day)}
          >
            <span>{weekdayText(day, "weekdayInitial")}</span>
          </button>
        ))}
      </div>
    </fieldset>
  );
}
