/*
 * Builds the page of one alarm from what `useAlarm` loads. The buttons and the note field share
 * one `work`, so a call from the buttons also holds back the note. Until the timeline is there,
 * the row from the list fills the page, and the number of occurrences counts as 1.
 */
import { useLocation, useParams } from "react-router";
import { S } from "@/generated/S";
import { AlarmPictures } from "@/modules/cameras/pictures/AlarmPictures";
import { isMissing } from "@/utils/services/failure/failureOf";
import { KsPage } from "@/widgets/page/KsPage";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import type { AlarmRow } from "../AlarmRow";
import { AlarmActions } from "./AlarmActions";
import { AlarmHeader } from "./AlarmHeader";
import { AlarmHistory } from "./AlarmHistory";
import { AlarmReasons } from "./AlarmReasons";
import { useAlarm, whyNotLoaded } from "./useAlarm";
import { WorkOrders } from "./WorkOrders";

interface Props {
  alarmId: string;
  /** The alarm as the list has it, shown until the page has loaded. */
  row?: AlarmRow | undefined;
}

/** One alarm: its state, its buttons, the reason for it, and its history. */
export const KestrinAlarmDetailPage = ({ alarmId, row }: Props) => {
  const { timeline, orders, reload, work } = useAlarm(alarmId, row);
  // A deleted alarm must not show as the list last had it.
  const alarm = timeline.data?.alarm ?? (isMissing(timeline.error) ? undefined : row);
  return (
    <KsPage
      title={S.alOneTitle}
      actions={<RefreshButton onRefresh={reload} />}
      load={{ ...timeline, data: alarm, reload }}
      skeleton="detail"
      failedTitle={S.alOneNotLoadedTitle}
      why={whyNotLoaded}
    >
      {(alarm) => (
        <>
          <AlarmHeader alarm={alarm} occurrences={timeline.data?.occurrences ?? 1} />
          <AlarmActions alarm={alarm} work={work} />
          <WorkOrders orders={orders} />
          <AlarmPictures alarmId={alarmId} quiet={timeline.error !== undefined} />
          <AlarmReasons alarm={alarm} />
          <AlarmHistory alarmId={alarmId} timeline={{ ...timeline, reload }} work={work} />
        </>
      )}
    </KsPage>
  );
};

export const AlarmAtAddress = () => {
  const { id = "" } = useParams();
  // Null if the address was opened directly. The cast checks nothing, so whoever navigates here
  // with a state must put an `AlarmRow` under `row`.
  const opener = useLocation().state as Pick<Props, "row"> | null;
  // The key makes React start afresh for another alarm; otherwise state such as the pages read in
  // the history would carry over.
  return <KestrinAlarmDetailPage key={id} alarmId={id} row={opener?.row} />;
};
