/*
 * Decides what a history tile shows: the drawing, or a notice for no device, a failure, loading or
 * no readings. The checks run in that order, and each relies on the ones before it.
 */
import type { ReactNode } from "react";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { KsSpinner } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import { momentText } from "@/widgets/LastKnownNote";
import { useTrying } from "@/widgets/page/useTrying";
import styles from "./HistoryState.module.css";
import type { Histories } from "./useHistories";

interface Props {
  isBound: boolean;
  /** None for a tile that shows live readings. */
  load?: Load<Histories<unknown>> | undefined;
  isEmpty: boolean;
  children: ReactNode;
}

const Retry = ({ onRetry }: { onRetry: () => unknown }) => {
  const { isTrying, retry } = useTrying(onRetry);
  return (
    <button type="button" className={styles.retry} aria-busy={isTrying} onClick={() => void retry()}>
      {S.tryAgain}
    </button>
  );
};

const LastKnown = ({ time }: { time: number }) => {
  const moment = useTimeText(() => momentText(time));
  return <span data-short={moment}>{S.lnLastKnown(moment)}</span>;
};

/** A tile's drawing of a history, or why there is none. An existing drawing stays when a later read fails. */
export const HistoryState = ({ isBound, load, isEmpty, children }: Props) => {
  if (!isBound) return <p className={styles.instead}>{S.avNoDevice}</p>;
  // A partial history counts as failed even without an error, so that it gets a retry as well.
  const failed = load?.error !== undefined || load?.data?.isPartial ? load : undefined;
  // Comes before the spinner, because a failed first read has no data either and would seem to
  // load forever. An empty result after a failure lands here too: readings may exist that weren't
  // fetched.
  if (failed && (isEmpty || !failed.data))
    return (
      <p className={styles.instead} data-load-failed>
        <CloudOffIcon />
        {S.avHistoryFailed}
        <Retry onRetry={failed.reload} />
      </p>
    );
  // A tile with live readings has no load and passes by.
  if (load && !load.data)
    return (
      <div className={styles.instead}>
        <KsSpinner size={18} />
      </div>
    );
  if (isEmpty) return <p className={styles.instead}>{S.avNoReadings}</p>;
  // With a failure and something to draw, the drawing stays and a note below gives the last known
  // time, if there is one.
  return (
    <>
      {children}
      {failed && (
        <p className={styles.old} data-load-failed>
          <HistoryIcon />
          {failed.lastKnown === undefined ? (
            <span>{S.avHistoryFailed}</span>
          ) : (
            <LastKnown time={failed.lastKnown} />
          )}
          <Retry onRetry={failed.reload} />
        </p>
      )}
    </>
  );
};
