/*
 * Fills the header of the fleet page with two buttons, for alerts and the map, and a third place
 * that depends on `view.selecting`. Normally that is a menu of further pages, which also starts
 * selecting. While selecting, a close button replaces it, so the menu can't be opened then. The
 * mode itself lives in `view`, and both ways call the same toggle.
 */
import SelectIcon from "~icons/material-symbols/checklist-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import DriversIcon from "~icons/material-symbols/group-outline-rounded";
import AreasIcon from "~icons/material-symbols/hexagon-outline-rounded";
import RiskIcon from "~icons/material-symbols/local-fire-department-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import MoreIcon from "~icons/material-symbols/more-vert";
import AlertsIcon from "~icons/material-symbols/notifications-outline-rounded";
import RoutesIcon from "~icons/material-symbols/route-outline";
import { KsIconButton, KsMenu } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { useBackKey } from "@/utils/useBackKey";
import { FleetPermissions } from "../data/FleetPermissions";
import type { FleetView } from "../useFleetView";

/**
 * A component of its own because a hook can't be called conditionally: `useBackKey` has to run
 * just while vehicles are being selected. `onEnd` is a toggle, so this may be mounted only in that
 * mode; otherwise it would start selecting.
 */
const EndSelecting = ({ onEnd }: { onEnd: () => void }) => {
  useBackKey(onEnd);
  return <KsIconButton icon={CloseIcon} label={S.flDone} onClick={onEnd} />;
};

/** The header has room for what is needed daily. The rest is in its menu, by name. */
export const FleetActions = ({ view, hasMap }: { view: FleetView; hasMap: boolean }) => {
  // Without this permission the entries for drivers, routes and geofences are `false`, and those
  // for risk and selecting remain.
  const canManage = FleetPermissions.canManage(useViewer());
  return (
    <>
      <KsIconButton icon={AlertsIcon} label={S.flAlerts} onClick={() => navigateTo("/fleet/alerts")} />
      <KsIconButton icon={MapIcon} label={S.flMap} disabled={!hasMap} onClick={() => view.enterMap([])} />
      {view.selecting ? (
        <EndSelecting onEnd={view.toggleSelecting} />
      ) : (
        <KsMenu
          items={[
            canManage && {
              label: S.flDrivers,
              icon: DriversIcon,
              onSelect: () => navigateTo("/fleet/drivers"),
            },
            canManage && { label: S.flRoutes, icon: RoutesIcon, onSelect: () => navigateTo("/fleet/routes") },
            canManage && {
              label: S.flGeofences,
              icon: AreasIcon,
              onSelect: () => navigateTo("/fleet/areas"),
            },
            { label: S.flRisk, icon: RiskIcon, onSelect: () => navigateTo("/fleet/risk") },
            { label: S.flSelect, icon: SelectIcon, onSelect: view.toggleSelecting },
          ]}
        >
          {(trigger) => <KsIconButton icon={MoreIcon} label={S.a11yMore} {...trigger} />}
        </KsMenu>
      )}
    </>
  );
};
