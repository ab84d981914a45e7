/*
 * Shows one job with its status, and adds a progress bar while the job is active. A job that is
 * being cancelled keeps the bar but loses its Stop button, so the request isn't sent twice.
 */
import { Ks, KsButton, KsLinearProgress } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./data.module.css";
import { DataJob } from "./DataJob";
import { shareDone, statusColor, statusLabel } from "./dataWording";

export const JobRow = ({ job, onStop }: { job: DataJob; onStop: () => void }) => {
  // The colour is undefined for a cancelled job, and the check before Ks.ink below then leaves the
  // text in its inherited colour.
  const [title, isActive, color] = [DataJob.title(job), DataJob.active(job), statusColor(job)];
  return (
    <article className={styles.job} aria-label={title}>
      <div className={styles.jobWords}>
        <strong>{title}</strong>
        <span style={{ color: color && Ks.ink(color) }}>{statusLabel(job)}</span>
      </div>
      {isActive && job.status !== "cancelling" && (
        <KsButton look="text" onClick={onStop}>
          {S.aeStop}
        </KsButton>
      )}
      {isActive && (
        <div className={styles.progress}>
          <KsLinearProgress value={shareDone(job)} label={title} />
        </div>
      )}
    </article>
  );
};
