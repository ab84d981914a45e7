import DayIcon from "~icons/material-symbols/calendar-today-outline-rounded";
import TimeIcon from "~icons/material-symbols/schedule-outline-rounded";
import { S } from "@/generated/S";
import { dateText, isoDay, isoTime } from "@/utils/format";
import { PickerField } from "./PickerField";
import type { FieldTexts } from "./FieldFrame";

type Moment = Date | number;

export interface DateRule {
  /** Asks for the hour and minute too. Without it a day is given as its first moment, in local time. */
  withTime?: boolean | undefined;
  min?: Moment | undefined;
  max?: Moment | undefined;
}

interface DateProps extends FieldTexts, DateRule {
  value: Moment | undefined;
  /** Only called with a complete date within the bounds. */
  onChange: (value: Date) => void;
  /** If given, the date can be cleared. */
  onClear?: (() => void) | undefined;
  /** What is wrong with the current value. Unlike `error`, it prevents the form from being sent. */
  problem?: string | undefined;
}

export function KsDateField({ value, onChange, withTime = false, min, max, problem, ...field }: DateProps) {
  const write = (moment: Moment | undefined) => {
    if (moment === undefined) return undefined;
    return withTime ? `${isoDay(moment)}T${isoTime(moment).slice(0, 5)}` : isoDay(moment);
  };
  // A day alone would be read as one in UTC.
  const read = (text: string) => new Date(withTime ? text : `${text}T00:00`);
  const words = (moment: Moment) => (withTime ? dateText(moment, "date", "time") : dateText(moment, "date"));
  const problemOf = (text: string) => {
    if (min !== undefined && text < write(min)!) return S.fieldNotBefore(words(min));
    if (max !== undefined && text > write(max)!) return S.fieldNotAfter(words(max));
    return text === write(value) ? problem : undefined;
  };
  return (
    <PickerField
      {...field}
      type={withTime ? "datetime-local" : "date"}
      icon={DayIcon}
      value={write(value) ?? ""}
      min={write(min)}
      // Without a last day the engine takes years of six digits.
      max={write(max ?? new Date(9999, 11, 31))}
      problemOf={problemOf}
      onChange={(text) => onChange(read(text))}
    />
  );
}

interface TimeProps extends FieldTexts {
  /** "HH:mm", whichever clock the phone shows. */
  value: string | undefined;
  onChange: (value: string) => void;
  /** If given, the time can be cleared. */
  onClear?: (() => void) | undefined;
}

export const KsTimeField = ({ value = "", ...field }: TimeProps) => (
  <PickerField {...field} type="time" icon={TimeIcon} value={value} />
);
