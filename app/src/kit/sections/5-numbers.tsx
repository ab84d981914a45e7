/*
 * Shows the fields for numbers, dates, times and weekdays, all controlled by state in one
 * component. Some of that state is shared, so an edit in one field can show in another or move its
 * limit.
 */
import { useState } from "react";
import {
  KsCard,
  KsDateField,
  KsFieldRow,
  KsNumberField,
  KsRangeField,
  KsStepper,
  KsTimeField,
  KsWeekdayField,
  QuietFields,
  type DateRange,
} from "@/config/themes";
import { S } from "@/generated/S";

export const title = "Numbers, dates and times";

export default function Numbers() {
  // Edited in two places, the first row and the card at the end, which therefore show the same
  // number. Undefined is allowed here, unlike in the stepper's `target`, which has to be a number.
  const [limit, setLimit] = useState<number | undefined>(7.5);
  const [repeat, setRepeat] = useState<number | undefined>(2000);
  const [target, setTarget] = useState(21.5);
  const [time, setTime] = useState("18:30");
  const [due, setDue] = useState<Date>();
  // Months count from 0, so this is 5 March 2025, 09:05 local time. It is also the `min` of the
  // due date: clearing it takes that limit away.
  const [once, setOnce] = useState<Date | undefined>(new Date(2025, 2, 5, 9, 5));
  const [range, setRange] = useState<DateRange>({ from: new Date(2025, 2, 1), to: new Date(2025, 2, 7) });
  const [days, setDays] = useState([1, 2, 3, 4, 5]);
  return (
    <>
      <KsFieldRow>
        <KsNumberField label={S.evTemp} unit="°C" value={limit} onChange={setLimit} />
        <KsNumberField label={S.escRepeatMin} whole min={0} max={1440} value={repeat} onChange={setRepeat} />
      </KsFieldRow>
      <KsStepper label={S.evTemp} min={16} max={22} step={0.5} value={target} onChange={setTarget} />
      <KsFieldRow least={9.5}>
        <KsTimeField label={S.aeTime} value={time} onChange={setTime} />
        <KsDateField label={S.alDueOptional} min={once} value={due} onChange={setDue} />
      </KsFieldRow>
      <KsDateField
        withTime
        label={S.aeRunOnceAt}
        value={once}
        onChange={setOnce}
        onClear={() => setOnce(undefined)}
      />
      <KsRangeField value={range} onChange={setRange} />
      <KsWeekdayField label={S.aeRepeat} value={days} onChange={setDays} />
      <KsCard>
        <QuietFields value>
          <KsNumberField
            label={S.zbSetpoint}
            helper="As a line of a settings card"
            unit="°C"
            value={limit}
            onChange={setLimit}
          />
        </QuietFields>
      </KsCard>
    </>
  );
}
