/*
 * Shows one device's history: the availability card in one column, and in the main one the kind
 * filter above a timeline grouped by day. `useDeviceHistory` supplies the items, the filter and
 * the note actions for the id in the route. Its `isKept` decides whether the filter and the note
 * button appear, while the availability card loads by itself and doesn't depend on it.
 */
import { useParams } from "react-router";
import NoteIcon from "~icons/material-symbols/edit-note-rounded";
import FilterOffIcon from "~icons/material-symbols/filter-alt-off-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import { KsDays, KsEmptyState, KsFab, KsTimeline } from "@/config/themes";
import { S } from "@/generated/S";
import { feedItemId } from "@/modules/activity/FeedItem";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { MorePages } from "@/widgets/page/MorePages";
import { DeviceRow } from "../DeviceApi";
import { useDeviceRow, useRefreshDevice } from "../deviceQueries";
import { AvailabilityCard } from "./AvailabilityCard";
import { HistoryRow } from "./HistoryRow";
import { KindChips } from "./KindChips";
import { useDeviceHistory } from "./useDeviceHistory";

export const DeviceHistoryPage = () => {
  const { id = "" } = useParams();
  const device = useDeviceRow(id).data;
  // The chips and the note button show while the first page is loading, and go away if that page
  // says that no history is kept.
  const { activity, isKept, kinds, setKinds, addNote, removeNote } = useDeviceHistory(id);

  // The first reason that applies wins, so the order matters. A backend without history comes
  // before the filter, because choosing other kinds wouldn't help there. With `["alarm"]` chosen
  // and no items, the text speaks of the kinds; with `[]` it says that nothing has happened yet.
  const empty = () => {
    if (device === null) return <KsEmptyState icon={SearchOffIcon} title={S.ddpNotFound} />;
    if (!isKept) return <KsEmptyState icon={HistoryIcon} title={S.hsNoHistory} />;
    if (kinds.length > 0) return <KsEmptyState icon={FilterOffIcon} title={S.hsNothingKinds} />;
    return <KsEmptyState icon={HistoryIcon} title={S.hsNothingYet} message={S.hsNothingYetBody} />;
  };

  // `useRefreshDevice` is a hook although it is called within the markup, so no early return may
  // come before it.
  return (
    <KsPage
      title={S.hsTitle}
      subtitle={device ? DeviceRow.title(device) : ""}
      wide
      onRefresh={useRefreshDevice(id)}
      fab={isKept && <KsFab icon={NoteIcon} label={S.hsLeaveNote} onTap={() => void addNote()} />}
    >
      <Columns>
        <Column>
          <AvailabilityCard deviceId={id} />
        </Column>
        <Column main>
          {isKept && <KindChips chosen={kinds} onChange={setKinds} />}
          <Loaded load={activity} failedTitle={S.hsReadFailed} empty={empty()}>
            {(items) => (
              <>
                <KsDays items={items} timeOf={({ at }) => at}>
                  {(ofDay) => (
                    <KsTimeline>
                      {ofDay.map((item) => (
                        <HistoryRow key={feedItemId(item)} item={item} onRemoveNote={removeNote} />
                      ))}
                    </KsTimeline>
                  )}
                </KsDays>
                <MorePages pages={activity} failedTitle={S.hsOlderFailed} />
              </>
            )}
          </Loaded>
        </Column>
      </Columns>
    </KsPage>
  );
};
