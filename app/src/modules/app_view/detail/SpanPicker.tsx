/*
 * Lets people choose the time range of a history: a named span, an own range or a step to the
 * neighbouring period. It holds no choice itself; each control reports a new span through
 * `onChange`, and the parent passes it back in. The dates between the arrows and the state of the
 * "later" arrow follow from the span and the current minute.
 */
import EarlierIcon from "~icons/material-symbols/chevron-left-rounded";
import LaterIcon from "~icons/material-symbols/chevron-right-rounded";
import OwnIcon from "~icons/material-symbols/date-range-outline-rounded";
import { KsChip, KsChipRow, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { pickRange } from "@/widgets/pick/pickRange";
import { namedSpans, periodOf, reachesNow, spanDates, stepped, type Span } from "./span";
import styles from "./WidgetDetailPage.module.css";

interface Props {
  span: Span;
  /** The dashboard's own range. */
  hours: number;
  onChange: (span: Span) => void;
}

const aMinute = 60_000;
/**
 * Drops seconds and milliseconds: 125,000 becomes 120,000.
 */
const wholeMinute = (ts: number) => new Date(ts - (ts % aMinute));

export const SpanPicker = ({ span, hours, onChange }: Props) => {
  const now = useNow("minute");
  // Spans are plain objects, so they are compared by their JSON text and not by identity. This
  // relies on equal spans listing their fields in the same order.
  const chosen = JSON.stringify(span);
  // Opens with the period now in view, so a named span can be refined into an own one. If no range
  // comes back, the span stays as it is. The dates are turned into numbers, which keeps the span
  // comparable as JSON.
  const pickOwn = async () => {
    const { from, to } = periodOf(span, now);
    const initial = { from: wholeMinute(from), to: wholeMinute(to) };
    const range = await pickRange({ title: S.avCustomRange, withTime: true, initial });
    if (range) onChange({ unit: "own", from: Number(range.from), to: Number(range.to) });
  };
  // Stepping forward ends where the span reaches the present; stepping back has no limit here.
  return (
    <>
      <KsChipRow label={S.avTimeRange} chosen={chosen}>
        {namedSpans(hours).map(({ label, span: named }) => (
          <KsChip
            key={label}
            check={false}
            selected={JSON.stringify(named) === chosen}
            onTap={() => onChange(named)}
          >
            {label}
          </KsChip>
        ))}
        <KsChip icon={OwnIcon} check={false} selected={span.unit === "own"} onTap={() => void pickOwn()}>
          {S.avCustomRange}
        </KsChip>
      </KsChipRow>
      <div className={styles.stepper}>
        <KsIconButton icon={EarlierIcon} label={S.avEarlier} onClick={() => onChange(stepped(span, -1))} />
        <output>{spanDates(span, now)}</output>
        <KsIconButton
          icon={LaterIcon}
          label={S.avLater}
          disabled={reachesNow(span, now)}
          onClick={() => onChange(stepped(span, 1))}
        />
      </div>
    </>
  );
};
