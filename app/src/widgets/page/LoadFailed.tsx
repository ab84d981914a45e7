/*
 * Shows that something could not be loaded, as a compact row or a whole empty state, with a way to
 * try again. A refusal is sorted out first and goes to `NoAccess`, which gets no retry, title or
 * ready-made message.
 */
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { isForbidden } from "@/utils/services/failure/failureOf";
import { sayWhy, whyForbidden, type Why } from "@/utils/services/failure/whyNotDone";
import styles from "./LoadFailed.module.css";
import { NoAccess } from "./NoAccess";
import { RetryButton } from "./RetryButton";

interface Props {
  /** What could not be loaded. */
  title?: string | undefined;
  /** Why not, or the sentence for it. */
  error?: unknown;
  why?: Why;
  /**
   * Replaces the sentence derived from `error` and `why`; `MorePages` passes only this, without an
   * `error`.
   */
  message?: string;
  onRetry: () => unknown;
  small?: boolean;
}

export const LoadFailed = (props: Props) => {
  const { title = S.cmLoadFailed, error, why = S.cmSomethingWrong, onRetry, small = false } = props;
  // No other try would change it.
  if (isForbidden(error))
    return <NoAccess isWholePage={false} isThing small={small} why={whyForbidden(error, why)} />;
  // The default is evaluated only if `message` is undefined, so an empty string stays empty.
  const { message = sayWhy(error, why) } = props;
  return (
    <div role="alert" className={small ? styles.small : styles.whole} data-load-failed>
      {small ? (
        <>
          <CloudOffIcon />
          <p>
            <strong>{title}</strong>
            {message}
          </p>
          <RetryButton onRetry={onRetry} />
        </>
      ) : (
        <KsEmptyState icon={CloudOffIcon} title={title} message={message} onRetry={() => void onRetry()} />
      )}
    </div>
  );
};
