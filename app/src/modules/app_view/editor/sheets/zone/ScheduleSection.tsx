/*
 * Edits the daily hours of a zone as an object with the optional keys "from" and "to". Each change
 * hands the caller a whole new schedule, or undefined when none is left.
 */
import type { JsonObject } from "@kestrin/client";
import { KsButton, KsFieldRow, KsTimeField } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { Section } from "../parts/SettingsSheet";

/** "7:05" is 07:05. An invalid time counts as none. */
const timeOf = (stored: unknown) =>
  /^([01]?\d|2[0-3]):[0-5]\d$/.exec(read.text(stored) ?? "")?.[0].padStart(5, "0");

interface Props {
  sched: JsonObject;
  onChange: (sched: JsonObject | undefined) => void;
}

/** The hours of each day in which the zone is shown. Either end may be left open. */
export const ScheduleSection = ({ sched, onChange }: Props) => {
  const end = (key: "from" | "to", label: string) => {
    // The rest is the schedule without this end. Clearing "from" in a schedule with both ends
    // leaves "to"; clearing that too gives undefined, because an empty object would still count as
    // a value and be stored.
    const { [key]: stored, ...rest } = sched;
    return (
      <KsTimeField
        label={label}
        value={timeOf(stored)}
        onChange={(time) => onChange({ ...sched, [key]: time })}
        onClear={() => onChange(Object.keys(rest).length > 0 ? rest : undefined)}
      />
    );
  };
  // The button depends on the stored keys and not on valid times, so a time that the field shows
  // as none can still be cleared.
  return (
    <Section title={S.edShownBetween}>
      <KsFieldRow least={10}>
        {end("from", S.edFrom)}
        {end("to", S.edTo)}
      </KsFieldRow>
      {Object.keys(sched).length > 0 && (
        <KsButton look="text" onClick={() => onChange(undefined)}>
          {S.edAllDay}
        </KsButton>
      )}
    </Section>
  );
};
