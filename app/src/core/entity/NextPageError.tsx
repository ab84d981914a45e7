import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import { Ks, KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Entities.module.css";

/** The rows above stay; only their successors are missing. */
export const NextPageError = ({ onRetry }: { onRetry: () => void }) => (
  <div className={styles.failedNext} role="alert">
    <ErrorIcon aria-hidden color={Ks.ink(Ks.palette.danger)} />
    <span>{S.cmLoadFailed}</span>
    <KsButton look="text" onClick={onRetry}>
      {S.tryAgain}
    </KsButton>
  </div>
);
