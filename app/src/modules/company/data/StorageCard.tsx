/*
 * Shows the company's total storage and, to those who can edit, a button that starts a new
 * measurement. Before any device is measured a dash stands in for the size, because the 0 bytes
 * read by default would look like a result.
 */
import RulerIcon from "~icons/material-symbols/straighten-outline-rounded";
import { KsButton, KsCard } from "@/config/themes";
import { S } from "@/generated/S";
import { formatBytes, formatPoints } from "./amounts";
import styles from "./data.module.css";
import { DataJob } from "./DataJob";
import type { DataOverview } from "./DataOverview";
import { measuringLine } from "./dataWording";

/** How much the company's devices have stored. */
export const StorageCard = ({ overview, onMeasure }: { overview: DataOverview; onMeasure: () => void }) => {
  const { measured, bytes, points, canEdit, devices, jobs } = overview;
  // A queued or cancelling measurement counts as well, so the button stays disabled until an
  // overview arrives in which no such job is active.
  const isMeasuring = jobs.some((job) => job.kind === "measure" && DataJob.active(job));
  return (
    <KsCard>
      <p className={styles.total}>
        <strong dir="ltr">{measured > 0 ? `≈ ${formatBytes(bytes)}` : "—"}</strong>{" "}
        {S.cdReadings(formatPoints(points))}
      </p>
      <div className={styles.measuring}>
        {measuringLine(overview)}
        {canEdit && devices.length > 0 && (
          <KsButton
            look="tinted"
            color="var(--ks-accent)"
            icon={RulerIcon}
            disabled={isMeasuring}
            onClick={onMeasure}
          >
            {S.cdMeasureNow}
          </KsButton>
        )}
      </div>
    </KsCard>
  );
};
