/*
 * Builds the list of actions for a vehicle's sheet: opening one of its pages, showing it on the
 * map or sharing its location. Page actions go through openVehiclePage, map actions change the
 * FleetView they are given, and sharing composes a text around mapsLink. The viewer's permissions
 * decide which entries exist, and the vehicle's position decides whether locating and sharing are
 * enabled.
 */
import ReportIcon from "~icons/material-symbols/bar-chart-rounded";
import ServiceIcon from "~icons/material-symbols/build-outline-rounded";
import DiagnosticsIcon from "~icons/material-symbols/car-repair-outline-rounded";
import ZonesIcon from "~icons/material-symbols/hexagon-outline-rounded";
import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import LocateIcon from "~icons/material-symbols/my-location-outline-rounded";
import AlertsIcon from "~icons/material-symbols/notifications-outline-rounded";
import TripsIcon from "~icons/material-symbols/route-outline";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import ShareIcon from "~icons/material-symbols/share-outline";
import SecurityIcon from "~icons/material-symbols/shield-outline-rounded";
import { settings } from "@/config/settings";
import { Ks, ksCopy, showSnack, type Icon } from "@/config/themes";
import type { Viewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { shareText } from "@/platform/files/shareText";
import { navigateTo } from "@/utils/appRouter";
import { withPoint } from "@/utils/fixed";
import { pathTo, type Pattern } from "@/utils/paths";
import { serverNow } from "@/utils/serverTime";
import type { LatLng } from "@/widgets/map/geo";
import { FleetPermissions } from "../data/FleetPermissions";
import { Vehicle, type PlacedVehicle } from "../data/Vehicle";
import type { FleetView } from "../useFleetView";
import { statusLine } from "./vehicleWording";

export interface VehicleAction {
  readonly label: string;
  readonly icon: Icon;
  readonly color: string;
  /** Undefined while it can't be done. */
  readonly run: (() => void) | undefined;
}

/**
 * Picks the page names out of the union of route patterns. `infer One` makes the union distribute,
 * so each pattern is tested by itself: "/fleet/vehicle/:id/trips" gives "trips", and a pattern
 * that doesn't match gives never and drops out. A page name without a route therefore fails to
 * compile.
 */
type VehiclePage = Pattern extends infer One
  ? One extends `/fleet/vehicle/:id/${infer Page}`
    ? Page
    : never
  : never;

export const openVehiclePage = (id: string, page: VehiclePage) =>
  navigateTo(pathTo(`/fleet/vehicle/:id/${page}`, { id }));

/**
 * Joins with "&" if the configured address already has a query. For lat 20 and lng -78.9629 it
 * appends "q=20.0,-78.9629".
 */
export const mapsLink = ({ lat, lng }: LatLng) =>
  `${settings.webMapUrl}${settings.webMapUrl.includes("?") ? "&" : "?"}q=${withPoint(lat)},${withPoint(lng)}`;

/**
 * Takes a placed vehicle, because the link needs a position. If shareText reports that it didn't
 * share, the text goes to ksCopy; an exception from either ends in the snack.
 */
async function shareLocation(vehicle: PlacedVehicle) {
  const { name, position, hasFix } = vehicle;
  const [link, now] = [mapsLink(position), serverNow()];
  // Both conditions count: a recent report without a fix also gets the longer text with the status
  // line.
  const isLive = hasFix && !Vehicle.isStale(vehicle, now);
  // With its age, or people would drive to where the vehicle was days ago.
  const text = isLive ? S.flShareText(name, link) : `${name} · ${statusLine(vehicle, now)}: ${link}`;
  try {
    if (!(await shareText(text, ""))) await ksCopy(text);
  } catch {
    showSnack(S.flCmdFailed(S.flShare, name));
  }
}

export function vehicleActions(vehicle: Vehicle, viewer: Viewer, view: FleetView): VehicleAction[] {
  const { id, position } = vehicle;
  const { accent, success, warning, violet, teal } = Ks.palette;
  const action = (label: string, icon: Icon, color: string, run: VehicleAction["run"]) => ({
    label,
    icon,
    color,
    run,
  });
  const page = (name: VehiclePage) => () => openVehiclePage(id, name);
  const locate = () => view.enterMap([id]);
  // Unlike locating, this is offered without a position too. Both calls derive their changes from
  // the old state, so `show` builds on the map and the selection that enterMap has set, then adds
  // the focus and a trip request with a new time.
  const follow = () => {
    locate();
    view.show("trip", id);
  };
  const canManage = FleetPermissions.canManage(viewer);
  // An action that the viewer has no permission for becomes false and is filtered out. One that
  // merely lacks a position stays in the list with an undefined run, so the sheet shows it
  // disabled.
  return [
    action(S.flLocate, LocateIcon, accent, position && locate),
    action(S.flTrips, TripsIcon, accent, page("trips")),
    action(S.flReport, ReportIcon, success, page("report")),
    action(S.flFuel, FuelIcon, success, page("fuel")),
    action(S.flAlerts, AlertsIcon, warning, page("alerts")),
    action(S.flLiveMap, MapIcon, violet, follow),
    action(S.flDiagnostics, DiagnosticsIcon, teal, page("diagnostics")),
    action(
      S.flShare,
      ShareIcon,
      teal,
      Vehicle.isPlaced(vehicle) ? () => void shareLocation(vehicle) : undefined,
    ),
    canManage && action(S.flService, ServiceIcon, teal, page("reminders")),
    canManage && action(S.flSettings, SettingsIcon, violet, page("settings")),
    FleetPermissions.canGeofence(viewer) && action(S.flGeofences, ZonesIcon, success, page("zones")),
    FleetPermissions.canControl(viewer) && action(S.flSecurity, SecurityIcon, warning, page("security")),
  ].filter((one) => one !== false);
}
