import { useEffect, type ReactNode } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { S } from "@/generated/S";
import { KsGradientButton } from "../actions/KsGradientButton";
import { say } from "../focus/say";
import styles from "./KsEmptyState.module.css";
import { KsIconChip, type Icon } from "./KsIconChip";

interface Props {
  icon: Icon;
  title: string;
  message?: string | undefined;
  onRetry?: (() => void) | undefined;
  retryLabel?: string | undefined;
  actionLabel?: string | undefined;
  actionIcon?: Icon;
  onAction?: (() => void) | undefined;
  actionBusy?: boolean;
  /** Something failed. Assumed if there is a retry, unless set otherwise. */
  error?: boolean | undefined;
  /** Shown last, for example a text button. */
  extra?: ReactNode;
}

/** What a page shows in place of its content: nothing here yet, or it could not be loaded. */
export const KsEmptyState = ({
  icon,
  title,
  message,
  onRetry,
  retryLabel,
  actionLabel,
  actionIcon = AddIcon,
  onAction,
  actionBusy = false,
  error = Boolean(onRetry),
  extra,
}: Props) => {
  const button = onRetry
    ? { label: retryLabel ?? S.tryAgain, icon: RefreshIcon, onPressed: onRetry }
    : actionLabel &&
      (onAction || actionBusy) && {
        label: actionLabel,
        icon: actionIcon,
        onPressed: onAction,
        busy: actionBusy,
      };
  useEffect(() => {
    // The focus is still in the search field, so a screen reader wouldn't notice.
    if (document.activeElement?.matches("[type=search]")) say(title);
  }, [title]);
  return (
    <div
      className={styles.state}
      data-empty-state
      data-load-failed={(error && onRetry !== undefined) || undefined}
    >
      <KsIconChip icon={icon} size={64} color={error ? "var(--ks-danger)" : "var(--ks-accent)"} />
      <p className={styles.title} dir="auto">
        {title}
      </p>
      {message && (
        <p className={styles.message} dir="auto">
          {message}
        </p>
      )}
      {button && (
        <div className={onRetry ? styles.retry : styles.action}>
          <KsGradientButton {...button} height={46} />
        </div>
      )}
      {extra && <div className={styles.extra}>{extra}</div>}
    </div>
  );
};
