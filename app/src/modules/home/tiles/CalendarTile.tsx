/*
 * Draws one month as a grid of days, each marked with how many automation runs fall on it. The
 * month comes from the panel's memory, so it survives a visit to another page, and the arrows
 * write it back there. Without a remembered month the tile shows the one that today is in.
 */
import CalendarIcon from "~icons/material-symbols/calendar-month-rounded";
import BackIcon from "~icons/material-symbols/chevron-left-rounded";
import OnIcon from "~icons/material-symbols/chevron-right-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf, weekdayText } from "@/utils/days";
import { dateText } from "@/utils/format";
import { useAutomations } from "../loads";
import { usePanelMemory } from "../panelMemory";
import { useMinute } from "../useClock";
import styles from "./CalendarTile.module.css";
import { daysOfMonth, monthOf } from "./schedule";
import { Age, Failed, Tile, Title } from "./Tile";

export const CalendarTile = () => {
  const { data: automations, error, lastKnown, reload } = useAutomations();
  const today = dayOf(useMinute());
  const [chosen, remember] = usePanelMemory(({ calMonth }) => calMonth);
  const month = chosen ?? monthOf(today);
  // Steps from the month on show, not from today. In May, going on stores the first of June, and
  // going back gives May again, which is stored as undefined.
  const turn = (by: number) => {
    const next = monthOf(month, by);
    // On the current month nothing is stored, so that the tile moves on with the calendar.
    remember({ calMonth: next === monthOf(today) ? undefined : next });
  };

  // Days without dots would say that nothing runs.
  if (error !== undefined && !automations?.length)
    return (
      <Tile>
        <Title icon={CalendarIcon} color={Ks.palette.violet}>
          {S.whCalendar}
        </Title>
        <Failed onRetry={reload} />
      </Tile>
    );
  // Only the first day is placed by hand, and the others flow after it. `getDay` counts from
  // Sunday as 0, so a month that starts on a Wednesday begins in column 3 + 1 = 4. The marks stop
  // at three: a day with five runs gets `data-runs` 3.
  return (
    <Tile className={styles.calendar}>
      <div className={styles.head}>
        <CalendarIcon color={Ks.ink(Ks.palette.violet)} />
        <h2 aria-live="polite">{dateText(month, "month")}</h2>
        <button type="button" aria-label={S.a11yPrevMonth} onClick={() => turn(-1)}>
          <BackIcon />
        </button>
        <button type="button" aria-label={S.a11yNextMonth} onClick={() => turn(1)}>
          <OnIcon />
        </button>
      </div>
      <div className={styles.month}>
        {Array.from({ length: 7 }, (_, day) => (
          <b key={day} aria-hidden>
            {weekdayText(day, "weekdayInitial")}
          </b>
        ))}
        {daysOfMonth(automations ?? [], month).map(({ day, runs }, place) => (
          <time
            key={day}
            aria-current={day === today ? "date" : undefined}
            data-runs={Math.min(runs, 3)}
            style={place === 0 ? { gridColumnStart: new Date(day).getDay() + 1 } : undefined}
          >
            {place + 1}
          </time>
        ))}
      </div>
      <Age of={lastKnown} />
    </Tile>
  );
};
