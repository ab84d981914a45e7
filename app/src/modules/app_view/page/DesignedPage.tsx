/*
 * Draws a loaded design: the backdrop, the app bar, the notes, the tiles of one zone, and two
 * sheets. `view` picks the zone and the time range, and changes to it go back through `changeView`
 * or `nav`. `useAppLive` follows what is on show, and its result goes down to the tiles. The grid
 * and the controls sheet get the same `setting`, so both work with the same readings, rights and
 * range.
 */
import { useMemo, useState } from "react";
import EmptyIcon from "~icons/material-symbols/dashboard-customize-outline-rounded";
import LeaveFullIcon from "~icons/material-symbols/fullscreen-exit-rounded";
import OptionsIcon from "~icons/material-symbols/more-vert";
import ControlsIcon from "~icons/material-symbols/toggle-on-outline-rounded";
import { KsAppBar, KsChoiceChips, KsEmptyState, KsIconButton } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import type { DesignLoad } from "../design/useAppDesign";
import type { ShownDesign } from "../design/useShownDesign";
import { isControlTile } from "../kinds/kindGroups";
import { useAppLive } from "../live/useAppLive";
import { KeepsIslands } from "../tiles/island/KeepsIslands";
import { appColor } from "../values/colors";
import { Backdrop, inkOnBackdrop } from "./Backdrop";
import styles from "./DesignedPage.module.css";
import { followedBy } from "./followedBy";
import { PageNotes } from "./PageNotes";
import { ControlsSheet } from "./sheets/ControlsSheet";
import { OptionsSheet } from "./sheets/OptionsSheet";
import { useAppNav } from "./useAppNav";
import type { ChangeView, DashView } from "./useDashView";
import { useFullScreen } from "./useFullScreen";
import { useShownZones } from "./useShownZones";
import { ZoneGrid } from "./ZoneGrid";

/**
 * `shown` is the design after the choice of device. `load` comes along because it tells whether
 * the answer is final, and for the notes.
 */
export interface DesignedProps {
  dashboardId: string;
  title: string;
  load: DesignLoad;
  shown: ShownDesign;
  view: DashView;
  changeView: ChangeView;
}

/** The page of a loaded design. New readings render only the tiles that show them, never the page. */
export const DesignedPage = ({ dashboardId, title, load, shown, view, changeView }: DesignedProps) => {
  const { design, viewedAs, canViewAs } = shown;
  // One state for both sheets, so at most one is open.
  const [sheet, setSheet] = useState<"options" | "controls">();
  const [isFull, setFull] = useFullScreen();
  const [isPaused, setPaused] = useState(false);
  // The tile last picked in the options sheet. The grid gets it together with its setter, as
  // `onFound`.
  const [found, setFound] = useState<{ widgetId: string }>();

  const zones = useShownZones(design);
  // If the stored zone isn't among those shown, the first one takes its place. Without any zones
  // this is undefined, and the page shows its empty state.
  const zone = zones.find(({ id }) => id === view.zone) ?? zones[0];
  const controls = useMemo(() => zones.flatMap(({ widgets }) => widgets.filter(isControlTile)), [zones]);
  const showsControls = sheet === "controls";
  // The controls of all zones are followed only while their sheet is open. The memo keeps the list
  // the same object between renders, so a render for another reason, such as full screen, doesn't
  // pass a new one.
  const live = useAppLive(
    useMemo(
      () => [...(zone ? followedBy(zone, design) : []), ...(showsControls ? controls : [])],
      [zone, design, showsControls, controls],
    ),
  );
  const nav = useAppNav({ dashboardId, title, shown, zones, live, changeView });
  const mayControl = whoMayControl(useViewer());
  // Somebody who asked for another device must not switch the design's own in its place.
  const control = mayControl && shown.error === undefined && (load.isSettled || ("soon" as const));
  // `control` is false, "soon" until the load has settled, or true. `maySend` accepts only true,
  // so it turns down commands while the design may still change.
  const setting = {
    live,
    control,
    accent: appColor(design.accent),
    rangeHours: view.hours ?? design.rangeHours,
  };

  // Both must change together: `live` does the pausing, while the state tells the notes and the
  // options sheet about it.
  const pause = (paused: boolean) => {
    live.pause(paused);
    setPaused(paused);
  };
  const close = () => setSheet(undefined);

  // In full screen the app bar is gone, so the row of zones also holds the button to leave, and
  // the title if there are no zones to choose from.
  return (
    <>
      <div
        className={styles.page}
        data-theme={design.surface === "dark" ? "dark" : undefined}
        data-full={isFull || undefined}
      >
        <Backdrop design={design} zone={zone} />
        {!isFull && (
          <KsAppBar
            title={title}
            subtitle={viewedAs?.name ?? design.variables[0]?.deviceName}
            actions={
              <>
                {mayControl && controls.length > 0 && (
                  <KsIconButton
                    icon={ControlsIcon}
                    label={S.dcpControls}
                    onClick={() => setSheet("controls")}
                  />
                )}
                <KsIconButton icon={OptionsIcon} label={S.avOptions} onClick={() => setSheet("options")} />
              </>
            }
          />
        )}
        <main className={styles.main} style={inkOnBackdrop(design, zone)}>
          {(zones.length > 1 || isFull) && (
            <div className={styles.zones}>
              {zones.length > 1 ? (
                <KsChoiceChips
                  label={S.evZones}
                  options={zones.map(({ id, icon, name }, place) => ({
                    value: id,
                    label: [icon, name].filter(Boolean).join(" ") || String(place + 1),
                  }))}
                  value={zone?.id}
                  onChange={nav.go}
                />
              ) : (
                <h1>{title}</h1>
              )}
              {isFull && (
                <KsIconButton
                  icon={LeaveFullIcon}
                  label={S.avLeaveFullscreen}
                  onClick={() => setFull(false)}
                />
              )}
            </div>
          )}
          <PageNotes
            load={load}
            shown={shown}
            isFull={isFull}
            looksOnly={!mayControl && zone?.widgets.some(isControlTile) === true}
            onResume={isPaused ? () => pause(false) : undefined}
          />
          <KeepsIslands>
            {zone && zone.widgets.length > 0 ? (
              <ZoneGrid key={zone.id} {...{ design, zone, nav, found }} {...setting} onFound={setFound} />
            ) : (
              <div className={styles.empty}>
                <KsEmptyState icon={EmptyIcon} title={S.avEmptyZone} />
              </div>
            )}
          </KeepsIslands>
        </main>
      </div>

      {/* Outside it, because sheets have the theme of the phone, not of the design. */}
      <ControlsSheet open={showsControls} onClose={close} zones={zones} {...setting} />
      <OptionsSheet
        open={sheet === "options"}
        onClose={close}
        {...{ title, design, zones, zoneId: zone?.id, nav, canViewAs, isPaused, hours: view.hours }}
        onPause={pause}
        onFullScreen={() => setFull(true)}
        onHours={(hours) => changeView({ hours })}
        onFind={(zoneId, widgetId) => {
          // Goes to the tile's zone first. The new object counts as a change even when the same
          // tile is picked twice in a row, which a bare id wouldn't.
          nav.go(zoneId);
          setFound({ widgetId });
        }}
      />
    </>
  );
};
