import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import { Ks, KsButton, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Entities.module.css";

interface Props {
  onRetry: () => void;
}

/** A list whose first page could not be loaded. */
export const KsPageError = ({ onRetry }: Props) => (
  <KsEmptyState icon={CloudOffIcon} title={S.cmLoadFailed} onRetry={onRetry} />
);

/** The rows above stay; only their successors are missing. */
export const NextPageError = ({ onRetry }: Props) => (
  <div className={styles.failedNext} role="alert">
    <ErrorIcon aria-hidden color={Ks.ink(Ks.palette.danger)} />
    <span>{S.cmLoadFailed}</span>
    <KsButton look="text" onClick={onRetry}>
      {S.tryAgain}
    </KsButton>
  </div>
);
