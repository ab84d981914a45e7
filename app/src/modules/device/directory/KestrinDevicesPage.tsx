/*
 * Puts the device directory together: search and chips on top, groups and rows below, and on wide
 * screens the chosen device in a pane beside them. useDirectory owns the list and the filter; the
 * children read from it and change the filter through setFilter, which changes `found`. The page
 * itself keeps only the id of the chosen device. KsPage gets the load and its texts for waiting,
 * failure and an empty list, and its children draw the rows from the loaded data.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import DevicesIcon from "~icons/material-symbols/memory-outline-rounded";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import TouchIcon from "~icons/material-symbols/touch-app-outline-rounded";
import {
  KsEmptyState,
  KsIconButton,
  KsSearchField,
  KsSkeletonList,
  KsSplitView,
  KsStack,
  useGridColumns,
  useSplitView,
} from "@/config/themes";
import { WithPageAge } from "@/core/data/pageAge";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { SharedHomes } from "@/modules/homes/sharing/SharedHomes";
import { navigateTo } from "@/utils/appRouter";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { asksForStanding } from "./deviceFilter";
import { DeviceList } from "./DeviceList";
import { DevicePane } from "./DevicePane";
import { RoomChips, StatusChips } from "./FilterChips";
import { GroupPanel } from "./groups/GroupPanel";
import { GroupStrip } from "./groups/GroupStrip";
import { useGroupActions } from "./groups/useGroupActions";
import styles from "./KestrinDevicesPage.module.css";
import { openControlPage, useDeviceActions } from "./useDeviceActions";
import { useDirectory, type Directory } from "./useDirectory";

const addDevice = () => navigateTo("/provisioningLanding");

const why = (error: unknown) => whyNotDone(error, S.cmSomethingWrong, { unanswered: S.dvCheckConnection });

export const KestrinDevicesPage = () => {
  const directory = useDirectory();
  const { devices, groups, isNarrowed, setFilter, entered, found, total, online } = directory;
  // `isBusy` marks the rows and also guards the menu: while an action runs on a device, its menu
  // doesn't open a second time.
  const actions = useDeviceActions(directory);
  const mayControl = whoMayControl(useViewer());
  const isSplit = useSplitView();
  const across = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  // The pane takes the width in a split view, so the list falls back to one column there, even on
  // a large screen that would otherwise have 3.
  const columns = isSplit ? 1 : across;
  const [chosenId, setChosenId] = useVisitState<string | undefined>("chosen device", undefined);
  // Looked up by id on each render, so the pane gets the device as it is now, and closes if the
  // device leaves the list. It searches the page's data and not `found`, so that a search which
  // hides the row doesn't close the pane.
  const chosen = directory.page.data?.find(({ id }) => id === chosenId);
  // The menu gets this function too, so opening from there leads to the same place as a tap on the
  // row.
  const open: typeof openControlPage = isSplit ? ({ id }) => setChosenId(id) : openControlPage;

  // A last known list can't tell who is online now, so the subtitle then gives the total alone.
  const isOld = devices.lastKnown !== undefined;
  // The key gives another device a fresh page age and pane, so nothing carries over from the one
  // before.
  const detail = chosen && (
    <WithPageAge key={chosen.id}>
      <DevicePane device={chosen} />
    </WithPageAge>
  );

  // `!== 0` also holds while the data is undefined: the hint and the search stand there during
  // loading and after a failure, and go only once the list is known to be empty.
  return (
    <KsSplitView
      detail={detail}
      hint={devices.data?.length !== 0 && <KsEmptyState icon={TouchIcon} title={S.dvSelectToControl} />}
      onLeave={() => setChosenId(undefined)}
    >
      <KsPage
        wide
        live
        showBack={false}
        title={S.dvDevices}
        subtitle={countsText(total, isOld || !devices.data ? undefined : online)}
        actions={<KsIconButton icon={AddIcon} label={S.dvAddDevice} onClick={addDevice} />}
        top={devices.data?.length !== 0 && <Finder directory={directory} />}
        load={directory.page}
        onRefresh={directory.refresh}
        skeleton={<KsSkeletonList columns={columns} />}
        failedTitle={S.dvLoadFailed}
        why={why}
        empty={
          <KsEmptyState
            icon={DevicesIcon}
            title={S.dvNoDevices}
            message={S.dvNoDevicesBody}
            actionLabel={S.dvAddDevice}
            onAction={addDevice}
            extra={<SharedHomes />}
          />
        }
      >
        {(all) => (
          <KsStack>
            <WhatIsMissing directory={directory} />
            {!mayControl && <p className={styles.lookOnly}>{S.ctLookOnly}</p>}
            {entered && (
              <GroupPanel
                key={entered.group.id}
                entered={entered}
                onLeave={() => setFilter({ within: undefined })}
              />
            )}
            {!isNarrowed && (
              <GroupStrip
                groups={groups}
                devices={all}
                onEnter={(id) => setFilter({ within: { family: "groups", id } })}
              />
            )}
            {found.length === 0 && <NothingFound directory={directory} />}
            <DeviceList
              directory={directory}
              columns={columns}
              isTitled={!isNarrowed}
              chosenId={chosen?.id}
              isBusy={actions.isBusy}
              onOpen={open}
              onMore={(device) => void (actions.isBusy(device.id) || actions.showMenu(device, open))}
            />
          </KsStack>
        )}
      </KsPage>
    </KsSplitView>
  );
};

/** Empty at first: the line is there from the start, so that nothing moves when the numbers come. */
const countsText = (total: number | undefined, online: number | undefined) => {
  // Compares with undefined, because 0 is a real count and gets its words.
  if (total === undefined) return "";
  return online === undefined ? S.dvDeviceCount(total) : S.dvSubtitle(total, online);
};

/**
 * All three write to the same filter, so search, status and room narrow the list together.
 */
const Finder = ({ directory }: { directory: Directory }) => (
  <>
    <KsSearchField
      initial={directory.filter.search}
      placeholder={S.dvSearch}
      onSearch={(search) => directory.setFilter({ search })}
    />
    <StatusChips directory={directory} />
    <RoomChips directory={directory} />
  </>
);

/** Rows without alarm marks, or with values that no longer update, must not look as if all were well. */
const WhatIsMissing = ({ directory: { page, devices, filter, isKnown } }: { directory: Directory }) =>
  page.lastKnown === undefined && (
    <>
      {!isKnown && !asksForStanding(filter) && (
        <LoadFailed small title={S.alNotLoaded} message={S.cmServerProblem} onRetry={devices.reload} />
      )}
    </>
  );

const NothingFound = ({ directory: { entered, filter, isKnown, devices } }: { directory: Directory }) => {
  // A hook has to run on each render, so "rooms" stands in when nothing is entered. The result is
  // used only in the branch where `entered` exists.
  const { editDevices } = useGroupActions(entered?.family ?? "rooms");
  // Unknown alarms must not read as "no alarms".
  if (!isKnown && asksForStanding(filter))
    return <LoadFailed title={S.dvLoadFailed} message={S.cmServerProblem} onRetry={devices.reload} />;
  // A group or room without members offers to add some, even during a search. With nothing entered
  // this compares undefined with 0, which is false, so people read that nothing matches.
  return entered?.members.length === 0 ? (
    <KsEmptyState
      icon={DevicesIcon}
      title={S.dvNoDevices}
      actionLabel={S.dvEditDevices}
      onAction={() => void editDevices(entered.group)}
    />
  ) : (
    <KsEmptyState icon={SearchOffIcon} title={S.dvNoMatches} message={S.dvNoMatchesBody} />
  );
};
