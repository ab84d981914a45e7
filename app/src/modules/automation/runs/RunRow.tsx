/*
 * Draws one run as a button that tells what set it off, how it went and when, above a fold for its
 * steps. The parent decides which row is open, and a tap only calls back to it. The run in the
 * props comes from the list and has no steps, so unfolding loads the whole run with `useRun`, and
 * that one goes to `RunSteps`.
 */
import type { CSSProperties } from "react";
import DoneIcon from "~icons/material-symbols/check-rounded";
import FailedIcon from "~icons/material-symbols/close-rounded";
import UnfoldIcon from "~icons/material-symbols/expand-more-rounded";
import WaitingIcon from "~icons/material-symbols/hourglass-top-rounded";
import RunningIcon from "~icons/material-symbols/play-arrow-rounded";
import PartlyIcon from "~icons/material-symbols/priority-high-rounded";
import SkippedIcon from "~icons/material-symbols/redo-rounded";
import StoppedIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsSkeleton, KsStack, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { Loaded } from "@/widgets/page/Loaded";
import type { AutomationRun } from "./AutomationRun";
import styles from "./RunRow.module.css";
import { RunSteps } from "./RunSteps";
import { noteWords, runInputWords, runStatusWords, runTimeWords, type RunNames } from "./runWording";
import { useRun } from "./useRun";

const { success, danger, warning, accent } = Ks.palette;

/**
 * A status without an entry, such as "cancelled" or "stopped", gets the stop icon and no colour.
 * "skipped" has an icon but no colour either, and then neither `--color` nor `--ink` is set on the
 * row.
 */
const looks = new Map<string, [Icon, string?]>([
  ["ok", [DoneIcon, success]],
  ["failed", [FailedIcon, danger]],
  ["partial", [PartlyIcon, warning]],
  ["waiting", [WaitingIcon, accent]],
  ["running", [RunningIcon, accent]],
  ["skipped", [SkippedIcon]],
]);

interface Props {
  automationId: string;
  run: AutomationRun;
  names: RunNames;
  isOpen: boolean;
  /** The sheet was opened for this run. */
  isSought: boolean;
  onTap: () => void;
}

/**
 * Stays outside the component so that the ref is the same function on every render. React calls a
 * new ref function again, so an inline one would scroll the list back to this row at each render.
 * React may pass null when the row goes away.
 */
const bringIntoView = (row: HTMLElement | null) => row?.scrollIntoView({ block: "center" });

const placeholders = (
  <KsStack gap={10} data-loading>
    <KsSkeleton width="70%" height={14} />
    <KsSkeleton width="50%" height={14} />
  </KsStack>
);

/** One run. Unfolded, it shows its steps. */
export function RunRow({ automationId, run, names, isOpen, isSought, onTap }: Props) {
  // Once the steps are there, the fold keeps them after the row is closed. It is inert then, so
  // that its stop button can't be reached by keyboard.
  const detail = useRun(automationId, run.id, isOpen);
  const [Badge, color] = looks.get(run.status) ?? [StoppedIcon];
  // Doubles as the title where `runInputWords` has no words for the input, as with a webhook.
  const status = runStatusWords(run.status);
  // The clock only decides whether a waiting run's time needs its day as well.
  const time = runTimeWords(run, useNow());
  return (
    <div
      ref={isSought ? bringIntoView : undefined}
      className={styles.run}
      data-open={isOpen || undefined}
      style={{ "--color": color, "--ink": color && Ks.ink(color) } as CSSProperties}
    >
      <button type="button" className={styles.row} aria-expanded={isOpen} onClick={onTap}>
        <span className={styles.badge}>
          <Badge aria-hidden />
        </span>
        <span className={styles.texts}>
          <bdi className={styles.title}>{runInputWords(run.input, names) ?? status}</bdi>
          <span className={styles.state}>
            <b>{status}</b> {time && <span>{time}</span>}
          </span>
          {!isOpen && run.error && <bdi className={styles.error}>{noteWords(run.error)}</bdi>}
        </span>
        {run.startedAt !== undefined && (
          <bdi className={styles.time}>{dateText(run.startedAt, "time24")}</bdi>
        )}
        <UnfoldIcon className={styles.arrow} />
      </button>
      <div className={styles.fold} inert={!isOpen}>
        {(isOpen || detail.data) && (
          <KsStack gap={10} className={styles.detail}>
            <Loaded small load={detail} skeleton={placeholders} failedTitle={S.rhStepsFailed}>
              {(whole) => <RunSteps automationId={automationId} run={whole} />}
            </Loaded>
          </KsStack>
        )}
      </div>
    </div>
  );
}
