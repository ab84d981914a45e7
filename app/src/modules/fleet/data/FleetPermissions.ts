import { whoMayControl, whoMaySetUp, type Audience } from "@/core/navigation/access";
import { KestrinPermissions } from "@/utils/permissions";

const canOpen: Audience = ({ user }) => KestrinPermissions.page(user, "fleet");

const canControl: Audience = (viewer) => canOpen(viewer) && whoMayControl(viewer);

const canGeofence: Audience = (viewer) => canOpen(viewer) && whoMaySetUp("geofence")(viewer);

/** Who may do what in the fleet. Each route and the entries that lead to it use the same check. */
export const FleetPermissions = {
  canOpen,
  /** Commands, the security page and clearing fault codes. */
  canControl,
  /** The zones that are stored on trackers. */
  canGeofence,
  /** Drivers, routes, areas, and a vehicle's service and settings. */
  canManage: (viewer) => canControl(viewer) || canGeofence(viewer),
} satisfies Record<string, Audience>;
