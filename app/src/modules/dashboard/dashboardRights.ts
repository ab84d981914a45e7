/*
 * Answers whether a viewer may act on dashboards: editing and renaming ask KestrinPermissions, the
 * rest ask `holds`, where creating passes on the answer of mayEdit as its third argument.
 */
import { holds, type Audience } from "@/core/navigation/access";
import { KestrinPermissions } from "@/utils/permissions";

export const mayEdit: Audience = ({ user }) => KestrinPermissions.dash(user, "edit");
export const mayRename: Audience = ({ user }) => KestrinPermissions.dash(user, "rename");
export const mayDelete: Audience = (viewer) => holds(viewer, "dash.delete", false);
export const mayShare: Audience = (viewer) => holds(viewer, "dash.share", false);
export const mayExport: Audience = (viewer) => holds(viewer, "dash.export", true);
export const mayCreateDashboards: Audience = (viewer) => holds(viewer, "dash.create", mayEdit(viewer));
