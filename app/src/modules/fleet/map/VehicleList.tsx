/*
 * Draws a list of placed vehicles, each row a button with a menu beside it. A tap on the row and
 * the menu's first entry both end in `onLocate`, so the parent decides what locating means. The
 * trip and zones entries ask the shared `view` for an overlay, while the others leave for a
 * section of the vehicle's page. Nothing is kept here: the pressed row follows `view.focusId`, and
 * colours and texts follow the `now` passed in.
 */
import DiagnosticsIcon from "~icons/material-symbols/car-repair-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-location-alt-outline-rounded";
import ZonesIcon from "~icons/material-symbols/hexagon-outline-rounded";
import LocateIcon from "~icons/material-symbols/my-location-outline-rounded";
import TripIcon from "~icons/material-symbols/route-outline";
import SecurityIcon from "~icons/material-symbols/shield-outline-rounded";
import { KsMenu } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { FleetPermissions } from "../data/FleetPermissions";
import { Vehicle, type PlacedVehicle } from "../data/Vehicle";
import type { FleetView } from "../useFleetView";
import { openVehiclePage } from "../vehicle/vehicleActions";
import { lastSeenText, statusColor, statusLine } from "../vehicle/vehicleWording";
import styles from "./VehicleList.module.css";

interface Props {
  vehicles: readonly PlacedVehicle[];
  now: number;
  view: FleetView;
  onLocate: (vehicle: PlacedVehicle) => void;
}

export const VehicleList = ({ vehicles, now, view, onLocate }: Props) => {
  const viewer = useViewer();
  // The second parameter is just a way to unpack `id`; callers pass the vehicle alone. Without the
  // permission an entry is `false` instead of an object, and `KsMenu` gets it in that form.
  const menuOf = (vehicle: PlacedVehicle, { id } = vehicle) => [
    { label: S.flLocate, icon: LocateIcon, onSelect: () => onLocate(vehicle) },
    { label: S.flTrip24, icon: TripIcon, onSelect: () => view.show("trip", id) },
    { label: S.flShowGeofences, icon: ZonesIcon, onSelect: () => view.show("zones", id) },
    FleetPermissions.canGeofence(viewer) && {
      label: S.flEditGeofences,
      icon: EditIcon,
      onSelect: () => openVehiclePage(id, "zones"),
    },
    { label: S.flObd, icon: DiagnosticsIcon, onSelect: () => openVehiclePage(id, "diagnostics") },
    FleetPermissions.canControl(viewer) && {
      label: S.flSecurityPower,
      icon: SecurityIcon,
      onSelect: () => openVehiclePage(id, "security"),
    },
  ];

  // A stale vehicle shows when it was last seen in place of its status line, which would otherwise
  // present old data as current. `dir="auto"` lets each name and text take its direction from its
  // own letters, whatever the page's language.
  return (
    <EndlessList items={vehicles} gap={0} rowHeight={56} ahead={300}>
      {(vehicle) => (
        <article className={styles.row} aria-label={vehicle.name}>
          <button type="button" aria-pressed={vehicle.id === view.focusId} onClick={() => onLocate(vehicle)}>
            <i style={{ background: statusColor(vehicle, now) }} />
            <span dir="auto">{vehicle.name}</span>
            <small dir="auto">
              {Vehicle.isStale(vehicle, now)
                ? `${S.flStale} · ${lastSeenText(vehicle.lastTs, now)}`
                : statusLine(vehicle, now)}
            </small>
          </button>
          <KsMenu items={menuOf(vehicle)} />
        </article>
      )}
    </EndlessList>
  );
};
