/*
 * Shows the runs of one automation in a tall sheet, grouped by day, with at most one of them
 * unfolded. The loaded list feeds both the rows and the names they need. The id of the open run is
 * kept here rather than in the rows, so unfolding one folds the one before it. A run asked for by
 * id starts unfolded.
 */
import { Fragment, useState } from "react";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import {
  KsDayHeading,
  KsEmptyState,
  KsIconChip,
  KsSheet,
  KsSkeletonList,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { Loaded } from "@/widgets/page/Loaded";
import type { AutomationRun } from "./AutomationRun";
import { fetchRuns, runsKey } from "./RunApi";
import styles from "./RunHistorySheet.module.css";
import { RunRow } from "./RunRow";
import { useRun } from "./useRun";
import { useRunNames } from "./useRunNames";

interface Props {
  layer: LayerHandle<never>;
  automationId: string;
  name?: string | undefined;
  openRunId?: string | undefined;
}

const startDay = (run: AutomationRun | undefined) =>
  run?.startedAt === undefined ? undefined : dayOf(run.startedAt);

export function RunHistorySheet({ layer, automationId, name, openRunId }: Props) {
  const runs = useLoad({
    key: runsKey(automationId),
    load: ({ backend }) => fetchRuns(backend, automationId),
    forget: true,
  });
  const names = useRunNames(runs.data);
  // `openRunId` only gives the first value; a later change of the prop doesn't move the unfolded
  // row.
  const [openId, setOpenId] = useState(openRunId);
  // Loads the steps in parallel with the list.
  useRun(automationId, openRunId ?? "", openRunId !== undefined);

  const title = (
    <span className={styles.head}>
      <KsIconChip icon={HistoryIcon} />
      <span className={styles.titles}>
        {S.rhRuns} {name && <bdi className={styles.name}>{name}</bdi>}
      </span>
    </span>
  );
  return (
    <KsSheet {...modalOf(layer)} title={title} tall>
      <div className={styles.runs}>
        <Loaded
          load={runs}
          skeleton={<KsSkeletonList count={5} />}
          failedTitle={S.rhLoadFailed}
          empty={<KsEmptyState icon={HistoryIcon} title={S.rhNone} message={S.rhNoneBody} />}
        >
          {(all) =>
            all.map((run, place) => {
              // Runs that start on the 6th, 6th and 5th get headings above the first and the
              // third. The first run has none before it, so its day always counts as new. A run
              // without a start time gets no heading, and the next dated run gets one again, even
              // if its day is the same as before.
              const day = startDay(run);
              return (
                <Fragment key={run.id}>
                  {day !== undefined && day !== startDay(all[place - 1]) && <KsDayHeading day={day} />}
                  <RunRow
                    automationId={automationId}
                    run={run}
                    names={names}
                    isOpen={run.id === openId}
                    isSought={run.id === openRunId}
                    onTap={() => setOpenId(run.id === openId ? undefined : run.id)}
                  />
                </Fragment>
              );
            })
          }
        </Loaded>
      </div>
    </KsSheet>
  );
}
