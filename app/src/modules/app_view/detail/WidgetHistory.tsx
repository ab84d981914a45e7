/*
 * Draws the past of a tile under a span picker and exports the same span as CSV. Numbers share one
 * chart with options of its own, while switching and words get a separate history for each track.
 * The span belongs to the parent and goes back through onSpan; the chart options are kept here and
 * reach both the chart and the export.
 */
import ExportIcon from "~icons/material-symbols/download-rounded";
import OptionsIcon from "~icons/material-symbols/tune-rounded";
import { KsIconButton, KsSectionHeader, KsSpinner } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { numberText } from "@/utils/format";
import { serverNow } from "@/utils/serverTime";
import type { AppWidget } from "../design/AppWidget";
import type { AppLive } from "../live/AppLive";
import { askChartOptions, type ChartOptions } from "./ChartOptionsSheet";
import { exportPast, mostExported } from "./exportPast";
import { NumberHistory } from "./NumberHistory";
import { periodOf, type Span } from "./span";
import { SpanPicker } from "./SpanPicker";
import { StateHistory } from "./StateHistory";
import { limitsOf, type Subject } from "./subject";
import type { Track } from "./tracks";
import styles from "./WidgetDetailPage.module.css";

interface Props {
  widget: AppWidget;
  live: AppLive;
  subject: Subject;
  tracks: readonly Track[];
  /** The dashboard's own range. */
  hours: number;
  span: Span;
  onSpan: (span: Span) => void;
}

export const WidgetHistory = ({ widget, live, subject, tracks, hours, span, onSpan }: Props) => {
  const isMeasured = subject === "numbers";
  // Only numbers use these. Comparing starts switched on only if the tile's option is exactly
  // true.
  const [options, setOptions] = useVisitState<ChartOptions>("chartOptions", {
    every: "auto",
    combine: "avg",
    compare: widget.opts["compare"] === true,
    showsLimits: true,
  });
  const changeOptions = async () => {
    const chosen = await askChartOptions({ initial: options, hasLimits: limitsOf(widget).length > 0 });
    // Without a choice from the sheet the options stay as they were.
    if (chosen) setOptions(chosen);
  };
  const exporting = useAction({
    async run(_, { client }) {
      // Worked out when the export runs, so "last 6 hours" ends at that moment and not when the
      // page was last drawn.
      const period = periodOf(span, serverNow());
      const past = await exportPast(client, {
        widget,
        tracks,
        period,
        options: isMeasured ? options : undefined,
      });
      // Waiting here keeps the button busy until sharing has ended. Without readings there is no
      // file to share.
      if (past) await shareFile(past.file, past.file.name);
      return past;
    },
    // Three outcomes: a whole file needs no message, a cut one says that only the newest readings
    // are in it, and undefined says that there were none.
    done: (past) =>
      past ? (past.isCut ? S.avNewestOnly(numberText(mostExported)) : undefined) : S.avNoReadings,
    failed: S.repCsvFailed,
  });

  // With several tracks each gets its label as a heading; a single one needs none under the
  // section's own title.
  return (
    <section className={styles.column}>
      <KsSectionHeader
        title={S.avHistory}
        trailing={
          <div className={styles.tools}>
            {isMeasured && (
              <KsIconButton
                icon={OptionsIcon}
                label={S.avChartOptions}
                onClick={() => void changeOptions()}
              />
            )}
            <KsIconButton
              icon={exporting.isBusy() ? Busy : ExportIcon}
              label={S.avExportCsv}
              onClick={() => void exporting.run()}
            />
          </div>
        }
      />
      <SpanPicker span={span} hours={hours} onChange={onSpan} />
      {isMeasured ? (
        <NumberHistory {...{ widget, tracks, span, options }} />
      ) : (
        tracks.map((track) => (
          <div key={track.bind.key} className={styles.column}>
            {tracks.length > 1 && <KsSectionHeader title={track.label} />}
            <StateHistory
              widget={widget}
              track={track}
              span={span}
              live={live}
              isNamed={tracks.length > 1}
              isSwitch={subject === "switching"}
            />
          </div>
        ))
      )}
    </section>
  );
};

/**
 * Declared outside WidgetHistory, so it stays the same component between renders and React doesn't
 * mount the spinner anew.
 */
const Busy = () => <KsSpinner size={20} />;
