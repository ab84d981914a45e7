/*
 * Lists what can be done with the open dashboard: edit it or open its other form, change how it is
 * shown, and find a tile or a device. The sheet keeps no state of its own. Pausing, full screen,
 * the range and a found tile go back through the callbacks, and the choice of a device goes
 * through `nav`. Each row's action is wrapped in `closing`, so the sheet is told to close before
 * anything else happens.
 */
import { useEffect } from "react";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import FullIcon from "~icons/material-symbols/fullscreen-rounded";
import DevicesIcon from "~icons/material-symbols/memory-outline-rounded";
import OwnIcon from "~icons/material-symbols/open-in-browser-rounded";
import PauseIcon from "~icons/material-symbols/pause-rounded";
import ResumeIcon from "~icons/material-symbols/play-arrow-rounded";
import RangeIcon from "~icons/material-symbols/schedule-outline-rounded";
import FindIcon from "~icons/material-symbols/search-rounded";
import ViewAsIcon from "~icons/material-symbols/swap-horiz-rounded";
import { Ks, KsGroup, KsRow, KsSheet, KsStack } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { loadAhead } from "@/utils/loadAhead";
import { pathTo } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";
import type { AppDesign } from "../../design/AppDesign";
import type { AppZone } from "../../design/AppZone";
import { appAgo } from "../../values/words";
import { showOwnDesign } from "../showOwnDesign";
import type { PageNav } from "../useAppNav";
import { showBoundDevices } from "./showBoundDevices";
import { pickHours, rangeText } from "./pickHours";
import { pickViewAs } from "./ViewAsSheet";

interface Props {
  open: boolean;
  onClose: () => void;
  title: string;
  design: AppDesign;
  /** Those that show now. */
  zones: readonly AppZone[];
  /**
   * Goes along to the editor's path as `zone`.
   */
  zoneId: string | undefined;
  nav: PageNav;
  /**
   * Decides only whether the row for choosing a device is there.
   */
  canViewAs: boolean;
  isPaused: boolean;
  /** The range that people chose in place of the design's own. */
  hours: number | undefined;
  /**
   * Gets the state that is wanted, not a request to toggle: a tap while paused passes false.
   */
  onPause: (paused: boolean) => void;
  onFullScreen: () => void;
  /**
   * Undefined goes back to the design's own range.
   */
  onHours: (hours: number | undefined) => void;
  onFind: (zoneId: string, widgetId: string) => void;
}

const { violet, teal } = Ks.palette;

export const OptionsSheet = (props: Props) => {
  const { open, onClose, title, design, zones, zoneId, nav, canViewAs, isPaused, hours } = props;
  // The editor's route in `appViewPages` makes the same check. Keep the two alike, or the row
  // could lead to a page that turns people away.
  const mayEdit = useLogin(({ user }) => KestrinPermissions.dash(user, "edit"));
  // The editor is imported on demand, so fetching it once the sheet is open shortens the wait
  // after a tap. People who may not edit do not cause this download.
  useEffect(() => {
    if (open && mayEdit) loadAhead(() => import("../../editor/page/AppEditorPage"));
  }, [open, mayEdit]);
  // Worked out anew at each render. If there is nothing to tell, the subtitle is left out.
  const lastSeen = appAgo(nav.live.newest);
  // Returns a handler and runs nothing by itself. The order matters for actions that open a sheet
  // of their own, such as `pickHours`: this one is asked to close first. Because `void` drops the
  // result, an action may return a promise or nothing, and nobody waits for it.
  const closing = (action: () => unknown) => () => {
    onClose();
    void action();
  };
  const find = async () => {
    // Loaded on demand, because it includes the names and icons of all kinds.
    const found = await (await import("./findWidget")).findWidget(zones);
    // Dismissing the search gives nothing, and then the page is left as it was. Otherwise both ids
    // are passed, because the search covers all the shown zones.
    if (found) props.onFind(found.zoneId, found.widgetId);
  };

  return (
    <KsSheet open={open} onClose={onClose} title={S.avOptions} subtitle={lastSeen && S.avLastSeen(lastSeen)}>
      <KsStack gap={8}>
        <KsGroup title={S.avOptThis}>
          {mayEdit && (
            <KsRow
              icon={EditIcon}
              title={S.edOpen}
              onTap={closing(() =>
                navigateTo(pathTo("/appView/:id/edit", { id: nav.dashboardId, zone: zoneId })),
              )}
            />
          )}
          <KsRow
            icon={OwnIcon}
            title={S.avOpenOwn}
            onTap={closing(() => showOwnDesign(nav.dashboardId, title))}
          />
        </KsGroup>
        <KsGroup title={S.avOptView}>
          <KsRow
            icon={FullIcon}
            tint={violet}
            title={S.avFullscreen}
            opens={false}
            onTap={closing(props.onFullScreen)}
          />
          <KsRow
            icon={isPaused ? ResumeIcon : PauseIcon}
            tint={violet}
            title={isPaused ? S.avResume : S.avPause}
            opens={false}
            onTap={closing(() => props.onPause(!isPaused))}
          />
          <KsRow
            icon={RangeIcon}
            tint={violet}
            title={S.avTimeRange}
            trailing={rangeText(hours)}
            opens
            onTap={closing(() => pickHours(hours, design.rangeHours, props.onHours))}
          />
          {canViewAs && (
            <KsRow
              icon={ViewAsIcon}
              tint={violet}
              title={S.avViewAs}
              onTap={closing(() => pickViewAs(design, nav.viewAs, nav.showAs))}
            />
          )}
        </KsGroup>
        <KsGroup title={S.avOptTools}>
          <KsRow icon={FindIcon} tint={teal} title={S.avFind} onTap={closing(find)} />
          <KsRow
            icon={DevicesIcon}
            tint={teal}
            title={S.avBoundDevices}
            onTap={closing(() => showBoundDevices(zones))}
          />
        </KsGroup>
      </KsStack>
    </KsSheet>
  );
};
