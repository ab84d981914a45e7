/*
 * Shows the home that is stored on a panel's hub, by rooms or on its floor plan, with a summary
 * above and a search for devices. Two loads feed it: the layout with rooms and devices, and the
 * live states from useHub, which `together` joins into the one load of the page. Both depend on
 * the panel being online, and without that only a notice is shown. Tapping a device opens the
 * sheet that suits its kind.
 */
import { useState } from "react";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import PlanIcon from "~icons/material-symbols/map-outline-rounded";
import RoomIcon from "~icons/material-symbols/meeting-room-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import RadarIcon from "~icons/material-symbols/radar";
import { Ks, KsButton, KsEmptyState, KsIconButton, KsSegmented, openLayer } from "@/config/themes";
import { together } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { usePanel } from "../console/usePanel";
import { panelReason } from "../rpc/panelFailure";
import { usePanelCall } from "../rpc/usePanelCall";
import { WledSheet } from "../wled/WledSheet";
import { BoardSheet } from "./BoardSheet";
import { hubOn, isSilent, lightsOut } from "./channels";
import { FloorPlan, usePlan } from "./FloorPlan";
import { hubDevicesFrom, hubHomeFrom, type HubDevice, type LiveStates } from "./HubHome";
import styles from "./PanelHomePage.module.css";
import { PanelSearchSheet } from "./PanelSearchSheet";
import { Rooms } from "./Rooms";
import { hubKeys, useHub, type Hub } from "./useHub";

export const PanelHomePage = () => {
  const panel = usePanel();
  const { id, name, online, status } = panel;
  const call = usePanelCall(id);
  // Waits until the status says that the panel is online, because the calls go to the panel
  // itself.
  const layout = useLoad({
    key: hubKeys.home(id),
    enabled: online,
    async load() {
      // The calls run side by side, and if one fails the layout fails, so rooms aren't shown
      // without their devices.
      const [home, devices] = await Promise.all([call("home.get"), call("devices.list")]);
      return { ...hubHomeFrom(home), devices: hubDevicesFrom(devices) };
    },
  });
  // The live states are read again at an interval, while the layout sets none of its own.
  const hub = useHub(panel, { enabled: online, every: 4000 });
  // `online` is checked again here because a layout loaded earlier may still be held after the
  // panel has gone offline.
  const hasPlan = online && layout.data?.hasPlan === true;
  const plan = usePlan(id, hasPlan);
  const [view, setView] = useState<"rooms" | "plan">("rooms");

  // This return has to stay below the hooks, since React needs them called in the same order on
  // every render. `online` is also false before the status has loaded, so the page gets the status
  // load, and the notice appears only once that has data.
  if (!online)
    return (
      <KsPage title={S.phTitle} subtitle={name} load={status} skeleton="grid" failedTitle={S.pcCantOpen} wide>
        {() => <KsEmptyState icon={CloudOffIcon} title={S.pcPluginsOffline} />}
      </KsPage>
    );

  // The page's children receive both results as a pair, and reloading `home` covers both loads.
  // The plan is separate, so a slow or failed picture doesn't hold up the rooms.
  const home = together(layout, hub.live);
  const search = () => void openLayer((layer) => <PanelSearchSheet layer={layer} panel={panel} />);
  const open = (device: HubDevice) => {
    // Only "wled" devices have a sheet of their own; the others get the one that lists channels.
    const Sheet = device.kind === "wled" ? WledSheet : BoardSheet;
    tick();
    void openLayer((layer) => <Sheet layer={layer} panel={panel} device={device} />);
  };

  return (
    <KsPage
      wide
      title={S.phTitle}
      subtitle={name}
      top={<NeedsControl />}
      actions={<KsIconButton icon={RadarIcon} label={S.pfSearch} onClick={search} />}
      load={home}
      onRefresh={() => Promise.all([home.reload(), hasPlan && plan.reload()])}
      skeleton="grid"
      failedTitle={S.pcCantOpen}
      why={panelReason}
    >
      {([{ rooms, devices }, states]) => {
        // Entries of kind "panel" are left out of the rooms and the plan. A home with nothing else
        // therefore counts as empty and gets the welcome text.
        const shown = devices.filter(({ kind }) => kind !== "panel");
        if (shown.length === 0)
          return <KsEmptyState icon={HomeIcon} title={S.phWelcome} message={S.phWelcomeHint} />;
        // The view is the key of the content, so switching remounts it. If the plan goes away
        // while "plan" is chosen, the switch disappears and the rooms are shown, though `view`
        // keeps its value.
        return (
          <>
            <div className={styles.top}>
              <Summary hub={hub} devices={devices} />
              {hasPlan && (
                <KsSegmented
                  label={S.phTitle}
                  options={[
                    { value: "rooms", label: S.phRooms, icon: RoomIcon },
                    { value: "plan", label: S.phPlan, icon: PlanIcon },
                  ]}
                  value={view}
                  onChange={setView}
                />
              )}
            </div>
            <div key={view} className={styles.view}>
              {hasPlan && view === "plan" ? (
                <FloorPlan plan={plan} devices={shown} states={states} onOpen={open} />
              ) : (
                <Rooms hub={hub} rooms={rooms} devices={shown} onOpen={open} />
              )}
            </div>
          </>
        );
      }}
    </KsPage>
  );
};

const Summary = ({ hub, devices }: { hub: Hub; devices: readonly HubDevice[] }) => {
  // An empty map stands in while there are no live states, so each device is tested with an
  // undefined state.
  const states: LiveStates = hub.live.data ?? new Map();
  // hubOn and isSilent take the same arguments, so either can be passed as the test.
  const count = (test: typeof hubOn) => devices.filter((one) => test(one, states.get(one.id))).length;
  const [on, silent] = [count(hubOn), count(isSilent)];
  // With 3 on and 1 silent the line gives both counts in the warning colour; with none silent the
  // second part and the colour are left out. The button needs something that is on and the right
  // to control, and sends the orders from lightsOut in a single turn.
  return (
    <div className={styles.summary}>
      <p style={{ color: silent > 0 ? Ks.ink(Ks.palette.warning) : undefined }}>
        {S.phOnCount(on)}
        {silent > 0 && ` · ${S.phSilent(silent)}`}
      </p>
      {on > 0 && hub.mayControl && (
        <KsButton look="text" icon={PowerIcon} onClick={() => void hub.turn(lightsOut(devices, states))}>
          {S.phLightsOff}
        </KsButton>
      )}
    </div>
  );
};
