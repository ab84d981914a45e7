import { useState } from "react";
import DownloadIcon from "~icons/material-symbols/download-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { KsButton, KsSelect, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { isoDay } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { firstDay, usualRange, withDay, type ReportsSectionProps } from "./report";
import { ReportTable } from "./ReportTable";
import { useReport } from "./useReport";
import styles from "./ReportsSection.module.css";

const everyDevice = "";

export function ReportForm({ basePath, title, devices, dayColumns, totalFields }: ReportsSectionProps) {
  const [range, setRange] = useState(() => usualRange());
  const { run, download, error } = useReport(basePath, title);
  const days = { type: "date", min: firstDay, max: isoDay(useNow()) };

  return (
    <div className={styles.form}>
      <div className={styles.fields}>
        <KsTextField
          {...days}
          label={S.repFrom}
          value={range.start}
          onChange={(day) => setRange(withDay(range, "start", day))}
        />
        <KsTextField
          {...days}
          label={S.repTo}
          value={range.end}
          onChange={(day) => setRange(withDay(range, "end", day))}
        />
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
        <KsButton icon={RunIcon} busy={run.isPending} onClick={() => run.mutate(range)}>
          {S.repRun}
        </KsButton>
        <KsButton
          look="outlined"
          icon={DownloadIcon}
          busy={download.isPending}
          onClick={() => download.mutate(range)}
        >
          {S.repCsv}
        </KsButton>
      </div>
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
      {/* What one device used must not stand under the name of another. */}
      {run.data && run.variables === range && (
        <ReportTable report={run.data} dayColumns={dayColumns} totalFields={totalFields} />
      )}
    </div>
  );
}
