/*
 * Shows the alarm list with its filters, beside the detail of the selected alarm where the screen
 * is split. The query drives everything: the filters replace it, `useAlarms` loads rows and
 * summary for it, and its address keys the list. A tap either selects the alarm here or navigates
 * to the detail page, depending on the split. The two exported pages only read the address and set
 * the key under which the shared page is mounted.
 */
import { useParams, useSearchParams } from "react-router";
import RaiseIcon from "~icons/material-symbols/add-alert-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import { KsEmptyState, KsFab, KsSplitView, useSplitView } from "@/config/themes";
import { useCanFeature } from "@/core/navigation/access";
import { WithPageAge } from "@/core/data/pageAge";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { dateText } from "@/utils/format";
import { pathTo } from "@/utils/paths";
import { useSteady } from "@/utils/useSteady";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { mayLeave } from "@/widgets/page/LeaveGuard";
import { MorePages } from "@/widgets/page/MorePages";
import { defaultQuery, deviceQuery, listAddress } from "../AlarmQuery";
import type { AlarmRow } from "../AlarmRow";
import type { AlarmStep } from "../alarmSteps";
import { alarmWhy } from "../alarmWording";
import { KestrinAlarmDetailPage } from "../detail/KestrinAlarmDetailPage";
import { AlarmCard } from "./AlarmCard";
import { AlarmFilters } from "./AlarmFilters";
import { isNarrowed } from "./alarmViews";
import styles from "./KestrinAlarmsPage.module.css";
import type { Summary } from "./listPages";
import { NoAlarms } from "./NoAlarms";
import { showRaiseAlarmSheet } from "./RaiseAlarmSheet";
import { useAlarms } from "./useAlarms";

interface Props {
  /**
   * Without an id the page lists the alarms of all devices.
   */
  deviceId?: string | undefined;
  deviceName?: string | undefined;
  /** The search field has the focus from the start. */
  searching?: boolean;
}

/** The alarms of all devices, or of one. */
const KestrinAlarmsPage = ({ deviceId, deviceName, searching = false }: Props) => {
  // The device only sets the starting query, so another `deviceId` has no effect on a mounted
  // page. That is why `DeviceAlarmsPage` uses the id as key.
  const [query, setQuery] = useVisitState("query", deviceId ? deviceQuery(deviceId) : defaultQuery);
  // The whole row is kept, not just its id, so the detail has something to show when the list no
  // longer contains the alarm.
  const [selected, setSelected] = useVisitState<AlarmRow | undefined>("selected", undefined);
  const { alarms, summary, loadedAt, takeStep } = useAlarms(query);
  const can = useCanFeature();
  const isSplit = useSplitView();

  // Moving to another alarm, or closing the detail by passing none, first asks `mayLeave`, and a
  // refusal leaves the selection as it was. Choosing the same alarm again skips the question,
  // since nothing is left behind.
  const select = async (alarm?: AlarmRow) => {
    if (alarm?.id === selected?.id || (await mayLeave())) setSelected(alarm);
  };
  // Steady, so that the memoised cards aren't all rendered again with the page. Outside the split
  // view the row travels along in the navigation state.
  const open = useSteady((alarm: AlarmRow) =>
    isSplit
      ? void select(alarm)
      : navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarm.id }), { state: { row: alarm } }),
  );
  // Passes on the id alone, the same id by which `isBusy` is asked for each card.
  const take = useSteady(({ id }: AlarmRow, step: AlarmStep) => takeStep.run({ id, step }));

  // An alarm stays selected when a refresh drops it from the list.
  const row = selected && (alarms.data?.find(({ id }) => id === selected.id) ?? selected);
  // The key mounts the detail anew for another alarm, so no state of the previous one carries
  // over. A refresh of the same alarm keeps it mounted.
  const detail = row && (
    <WithPageAge key={row.id}>
      <KestrinAlarmDetailPage alarmId={row.id} row={row} />
    </WithPageAge>
  );

  return (
    <KsSplitView
      detail={detail}
      // The list keeps its width, as another filter may fill it again.
      hint={<>{alarms.data?.length !== 0 && <KsEmptyState icon={BellIcon} title={S.alSelectOne} />}</>}
      onLeave={() => void select()}
    >
      <KsPage
        title={deviceName ? S.alTitleDevice(deviceName) : S.alarms(2)}
        subtitle={summary ? summaryLine(summary, loadedAt, deviceId) : alarms.error ? "" : S.alLoading}
        top={
          <AlarmFilters query={query} onChange={setQuery} counts={summary?.counts} searching={searching} />
        }
        load={alarms}
        failedTitle={S.alNotLoaded}
        why={(error) => alarmWhy(error, S.alLoadFailed)}
        empty={<NoAlarms query={query} />}
        fab={
          can("alarm.create") && (
            <KsFab label={S.alRaise} icon={RaiseIcon} onTap={() => void showRaiseAlarmSheet()} />
          )
        }
      >
        {(rows) => (
          <div key={listAddress(query)} className={styles.rows}>
            {isNarrowed(query) && (
              <p className={styles.shown}>{S.alOfTotal(rows.length, summary?.total ?? 0)}</p>
            )}
            <EndlessList items={rows} gap={10} place={listAddress(query)} anchored>
              {(alarm) => (
                <AlarmCard
                  alarm={alarm}
                  selected={isSplit && alarm.id === selected?.id}
                  busy={takeStep.isBusy(alarm.id)}
                  onOpen={open}
                  onStep={take}
                />
              )}
            </EndlessList>
            <MorePages pages={alarms} failedTitle={S.alNotLoaded} />
          </div>
        )}
      </KsPage>
    </KsSplitView>
  );
};

/**
 * Declared after its use, which works because it is called only at render, when the module has
 * finished loading.
 */
const summaryLine = (
  { counts, total }: Summary,
  loadedAt: number | undefined,
  deviceId: string | undefined,
) => {
  // The list of one device has no counts by state, so only the total is given.
  if (deviceId) return S.alThisDevice(total);
  const line = S.alSummary(counts.active, counts.unacknowledged);
  // The time is left off until a load has finished.
  return loadedAt ? `${line} · ${S.alUpdated(dateText(loadedAt, "time"))}` : line;
};

export const AllAlarmsPage = () => {
  // Only the exact value "true" counts; `?search=1` opens the page without focus.
  const searching = useSearchParams()[0].get("search") === "true";
  // A changed `search` mounts the page anew, because focus from the start takes effect only on
  // mounting.
  return <KestrinAlarmsPage key={String(searching)} searching={searching} />;
};

/** `pathTo("/alarms/device/:id", { id, name })` */
export const DeviceAlarmsPage = () => {
  const { id } = useParams();
  const [address] = useSearchParams();
  // `get` gives null for a missing name, while the prop expects undefined. The title then falls
  // back to the general one.
  return <KestrinAlarmsPage key={id} deviceId={id} deviceName={address.get("name") ?? undefined} />;
};
