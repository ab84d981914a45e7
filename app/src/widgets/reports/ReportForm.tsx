/*
 * Holds the range that people choose and starts a run or a download with it. The fields replace
 * the range by a new object at each change, and both buttons check the fields before they hand
 * that object to the mutations of `useReport`. The reply comes back as `run.data` and is drawn
 * only while it belongs to the range on display.
 */
import { useRef, useState } from "react";
import DownloadIcon from "~icons/material-symbols/download-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { fieldsAreValid, KsButton, KsDateField, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { isoDay } from "@/utils/format";
import * as read from "@/utils/read";
import { useNow } from "@/utils/useNow";
import { firstDay, usualRange, withDay, type ReportsSectionProps } from "./report";
import { ReportTable } from "./ReportTable";
import { useReport } from "./useReport";
import styles from "./ReportsSection.module.css";

const everyDevice = "";

export function ReportForm({ basePath, title, devices, dayColumns, totalFields }: ReportsSectionProps) {
  // Computed once, on mount; later renders keep what people chose.
  const [range, setRange] = useState(() => usualRange());
  const { run, download, error } = useReport(basePath, title);
  const now = useNow();
  // The page may hold other fields, which have no part in it.
  const own = useRef<HTMLDivElement>(null);
  // Passes the `range` object itself, not a copy. The table compares it with `run.variables` by
  // identity, so a changed field hides the old result at once, even if people go back to the
  // former value.
  const start = (task: typeof run | typeof download) => () =>
    fieldsAreValid(own.current!) && task.mutate(range);
  const fieldOf = (end: "start" | "end") => ({
    min: firstDay,
    max: now,
    value: read.time(range[end]),
    // Moves the other end too if need be: with 2026-01-10 to 2026-01-20, a start of 2026-01-25
    // makes both ends 2026-01-25.
    onChange: (day: Date) => setRange(withDay(range, end, isoDay(day))),
  });

  return (
    <div className={styles.form}>
      <div ref={own} className={styles.fields}>
        <KsDateField label={S.repFrom} {...fieldOf("start")} />
        <KsDateField label={S.repTo} {...fieldOf("end")} />
        {devices !== undefined && devices.length > 0 && (
          <KsSelect
            label={S.ctDevice}
            value={range.deviceId ?? everyDevice}
            options={[
              { value: everyDevice, label: S.repAllDevices },
              ...devices.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            onChange={(id) => setRange({ ...range, deviceId: id || undefined })}
          />
        )}
      </div>
      <div className={styles.buttons}>
        <KsButton icon={RunIcon} busy={run.isPending} onClick={start(run)}>
          {S.repRun}
        </KsButton>
        <KsButton look="outlined" icon={DownloadIcon} busy={download.isPending} onClick={start(download)}>
          {S.repCsv}
        </KsButton>
      </div>
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
      {/* The result for one device must not be shown under the name of another. */}
      {run.data && run.variables === range && (
        <ReportTable report={run.data} dayColumns={dayColumns} totalFields={totalFields} />
      )}
    </div>
  );
}
