/*
 * Chooses the time window of an export, from presets or as a range of one's own. Presets are
 * reported at once, by kind alone; a custom window is reported first with the range known so far
 * and again once one was picked.
 */
import RangeIcon from "~icons/material-symbols/date-range-outline-rounded";
import { KsButton, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { dateText } from "@/utils/format";
import { fromTo } from "@/utils/locale/texts";
import { serverNow } from "@/utils/serverTime";
import { pickRange } from "@/widgets/pick/pickRange";
import styles from "./DataExportPage.module.css";
import { presetLengths, type TimeWindow } from "./TimeWindow";

const when = (time: Date) => `${dateText(time, "date")}, ${dateText(time, "time")}`;

export function TimeWindowField({
  value,
  onChange,
}: {
  value: TimeWindow;
  onChange: (window: TimeWindow) => void;
}) {
  const { kind, range } = value;

  const pickCustomRange = async () => {
    // Reported before the sheet opens, so the select already shows the custom kind. If people
    // leave the sheet without a first range, the window stays custom without one and the export is
    // disabled.
    onChange({ kind: "custom", range });
    // Cuts the time to the full minute: 14:37:25 becomes 14:37:00.
    const now = new Date(new Date(serverNow()).setSeconds(0, 0));
    // Without an earlier range the picker starts with the last 24 hours. The earliest day is 1
    // January five years back, such as 1 January 2020 during 2025.
    const picked = await pickRange({
      title: S.dxeWindow,
      initial: range ?? { from: new Date(now.getTime() - presetLengths.day), to: now },
      withTime: true,
      fromLabel: S.dxeStart,
      toLabel: S.dxeEnd,
      min: new Date(now.getFullYear() - 5, 0, 1),
      max: dayOf(now, 1) - 1,
    });
    if (picked) onChange({ kind: "custom", range: picked });
  };

  return (
    <div>
      <KsSelect<TimeWindow["kind"]>
        label={S.dxeWindow}
        options={[
          { value: "hour", label: S.dxeLastHour },
          { value: "day", label: S.dxeLast24h },
          { value: "week", label: S.dxeLast7d },
          { value: "month", label: S.dxeLast30d },
          { value: "custom", label: S.dxeCustom },
        ]}
        value={kind}
        onChange={(chosen) => (chosen === "custom" ? void pickCustomRange() : onChange({ kind: chosen }))}
      />
      {kind === "custom" && (
        <KsButton
          look="text"
          icon={RangeIcon}
          className={styles.range}
          onClick={() => void pickCustomRange()}
        >
          <bdi>{range ? fromTo(when(range.from), when(range.to)) : S.dxeTapRange}</bdi>
        </KsButton>
      )}
    </div>
  );
}
