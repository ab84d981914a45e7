import AddIcon from "~icons/material-symbols/add-rounded";
import { KsSpinner } from "../loading/KsProgress";
import type { Icon } from "../surfaces/KsIconChip";
import { markPage } from "@/utils/markPage";
import styles from "./KsFab.module.css";

interface Props {
  label: string;
  icon?: Icon;
  onTap: () => void;
  /** Only the icon shows. */
  compact?: boolean;
  /** For a button that only says why it can't act. */
  muted?: boolean;
  /** Shows a spinner and takes no taps. */
  busy?: boolean;
}

const underFab = markPage(styles.underFab!);

/** The button that floats over a page. Put it after the content: there it leaves room for the last row to pass. */
export const KsFab = ({
  label,
  icon: Icon = AddIcon,
  onTap,
  compact = false,
  muted = false,
  busy,
}: Props) => (
  <div ref={underFab} className={styles.room}>
    <button
      type="button"
      className={styles.fab}
      data-muted={muted || undefined}
      data-fab
      aria-label={compact ? label : undefined}
      title={compact ? label : undefined}
      aria-disabled={busy || undefined}
      onClick={busy ? undefined : onTap}
    >
      {busy ? <KsSpinner /> : <Icon className={styles.icon} />}
      {!compact && <span className={styles.label}>{label}</span>}
    </button>
  </div>
);
