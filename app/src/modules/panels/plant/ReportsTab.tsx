/*
 * Offers two kinds of reports: a CSV made on demand for a chosen day and shift, and the files the
 * panel has already saved. Both go through one download hook, which fetches a file, hands it to
 * the platform for sharing and remembers which button it belongs to. That memory drives the
 * spinner, the percentage and the place of an error message, and it blocks the other buttons while
 * a file is on its way.
 */
import { useRef, useState } from "react";
import DownloadIcon from "~icons/material-symbols/download-rounded";
import PdfIcon from "~icons/material-symbols/picture-as-pdf-outline-rounded";
import TableIcon from "~icons/material-symbols/table-chart-outline";
import {
  Ks,
  KsButton,
  KsCard,
  KsDateField,
  KsFormProblem,
  KsGroup,
  KsRow,
  KsSectionHeader,
  KsSelect,
  KsSpinner,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { dayOf } from "@/utils/days";
import { dateText, isoDay } from "@/utils/format";
import { localeTag } from "@/utils/locale/locale";
import { round } from "@/utils/round";
import { Loaded } from "@/widgets/page/Loaded";
import { useNow } from "@/utils/useNow";
import styles from "./plant.module.css";
import type { PlantApi, PlantFile } from "./PlantApi";
import type { PlantConfig, SavedReport } from "./plantRecords";
import { currentShift, fileNameOf } from "./plantRules";
import { plantReason } from "./plantWording";

/**
 * One record covers both a running and a failed download; a failure text marks it as failed. The
 * percentage is missing until the first progress report, and for files that are fetched whole.
 */
interface Download {
  readonly of: SavedReport["name"] | typeof csv;
  readonly percent?: number | undefined;
  readonly failure?: string;
}

/** The same in every language. */
const format = "CSV";
/**
 * A symbol can't equal a string, so no saved report's name can be mistaken for it.
 */
const csv = Symbol("The report that is made on demand");

/** Downloads one file at a time, and offers it even if people have left the tab meanwhile. */
const useDownload = () => {
  const [download, setDownload] = useState<Download>();
  // A ref changes at once, while state changes with the next render. Two quick taps would both see
  // the old state, but the second one finds this already set.
  const isBegun = useRef(false);
  const start = async (
    of: Download["of"],
    fetch: (onProgress: (held: number, total: number) => void) => Promise<PlantFile>,
  ) => {
    if (isBegun.current) return;
    isBegun.current = true;
    setDownload({ of });
    try {
      // With 40,000 of 100,000 bytes held, the percentage is 40. An empty file has a total of 0,
      // and the check avoids dividing by it.
      const { name, mime, bytes } = await fetch((held, total) =>
        setDownload({ of, percent: total < 1 ? undefined : round((held * 100) / total) }),
      );
      // The download counts as running until sharing has finished as well, so a failure to share
      // is shown like a failure to fetch.
      await shareFile({ name: fileNameOf(name), type: mime, bytes }, name);
      setDownload(undefined);
    } catch (error) {
      // Keeps the origin, so that the message appears beside the button that was pressed. The next
      // start replaces it.
      setDownload({ of, failure: plantReason(error) });
    } finally {
      // Also reached after a failure; otherwise no further download could begin.
      isBegun.current = false;
    }
  };
  return {
    start,
    running: download?.failure ? undefined : download,
    failed: download?.failure ? download : undefined,
  };
};

const Busy = () => <KsSpinner size={20} />;

export const ReportsTab = ({
  api,
  config,
  packs,
}: {
  api: PlantApi;
  config: PlantConfig;
  packs: boolean;
}) => {
  const now = useNow();
  // Undefined until people pick something. Until then day and shift follow the clock; picking
  // either one fixes both, as each change stores the pair.
  const [choice, setChoice] = useState<ReturnType<typeof currentShift>>();
  const { day, shift } = choice ?? currentShift(config.shifts, now);
  const reports = useLoad({ key: api.key("reports"), load: api.reports });
  const { start, running, failed } = useDownload();
  // The plant's report language comes first. Otherwise it is the language of the app's locale
  // without the region, so "de-AT" gives "de".
  const language = config.reportLanguage || new Intl.Locale(localeTag()).language;
  // The list is long, so a failure shows beside its button.
  const failureOf = (of: Download["of"]) => failed?.of === of && <KsFormProblem text={failed.failure} />;

  // Draws one saved file. While any download runs all the buttons are disabled, and a PDF also
  // needs a panel that sends slices.
  const row = ({ name, at }: SavedReport) => {
    const isPdf = name.toLowerCase().endsWith(".pdf");
    const isRunning = running?.of === name;
    // Stays undefined in rows that aren't downloading, so those keep the word for opening.
    const percent = isRunning ? running.percent : undefined;
    return (
      <div key={name} className={styles.report}>
        <KsRow
          icon={isRunning ? Busy : isPdf ? PdfIcon : TableIcon}
          tint={isPdf ? Ks.palette.danger : Ks.palette.success}
          title={name}
          subtitle={dateText(at, "date", "time24")}
          trailing={
            <KsButton
              look="text"
              disabled={running !== undefined || (isPdf && !packs)}
              onClick={() => void start(name, (onProgress) => api.saved(name, onProgress, packs))}
            >
              {percent === undefined ? S.ptOpen : S.ptDownloading(percent)}
            </KsButton>
          }
        />
        {failureOf(name)}
      </div>
    );
  };

  // The time in the date field's value matters: JavaScript reads a date with a time as local, but
  // a bare date as UTC, which would show the day before in zones west of it. The CSV button is
  // busy for its own download and disabled for that of another file.
  return (
    <div className={styles.reports}>
      <div>
        <KsSectionHeader title={S.ptShiftReport} />
        <KsCard gap={12}>
          <KsDateField
            label={S.ptDay}
            value={new Date(`${day}T00:00`)}
            min={dayOf(now, -366)}
            max={now}
            onChange={(date) => setChoice({ day: isoDay(date), shift })}
          />
          {config.shifts.length > 0 && (
            <KsSelect
              label={S.ptShift}
              options={config.shifts.map((one) => ({
                value: one.name,
                label: S.ptShiftFrom(one.name, one.start),
              }))}
              value={shift}
              onChange={(name) => setChoice({ day, shift: name })}
            />
          )}
          <KsButton
            look="tinted"
            icon={DownloadIcon}
            busy={running?.of === csv}
            disabled={running !== undefined && running.of !== csv}
            onClick={() => void start(csv, () => api.reportCsv(day, shift, language))}
          >
            {format}
          </KsButton>
          {failureOf(csv)}
          <p className={styles.quiet}>
            {S.ptReportHint} {S.ptCsvHere}
          </p>
        </KsCard>
      </div>
      <div>
        <KsSectionHeader title={S.ptMadeReports} />
        <div className={styles.tab}>
          {!packs && <p className={styles.quiet}>{S.ptPdfNeedsUpdate}</p>}
          <Loaded
            small
            load={reports}
            why={plantReason}
            empty={<p className={styles.nothing}>{S.ptNoReports}</p>}
          >
            {(saved) => <KsGroup>{saved.map(row)}</KsGroup>}
          </Loaded>
        </div>
      </div>
    </div>
  );
};
