import { isObject, type JsonObject, type User } from "@kestrin/client";
import { serverNow } from "./serverTime";

export type PageRight =
  | "dashboards"
  | "operations"
  | "devices"
  | "fleet"
  | "automation"
  | "energy"
  | "water"
  | "environment"
  | "production"
  | "health"
  | "notifications"
  | "assets"
  | "alarms"
  | "dataExport"
  | "scheduler"
  | "program";
export type DashboardRight = "edit" | "rename" | "rearrange" | "addWidgets" | "deleteWidgets";
export type DeviceRight = "control" | "rename" | "config";

/** The signed-in user, or nobody. */
type PermissionHolder = Pick<User, "authority" | "additionalInfo"> | null | undefined;

const endOfMap = ({ expiry }: JsonObject) => (typeof expiry === "number" ? Math.trunc(expiry) : undefined);

const isExpired = (map: JsonObject) => (endOfMap(map) ?? Infinity) < serverNow();

const storedMap = (user: PermissionHolder) => {
  const map = user?.additionalInfo?.["kestrinPermissions"];
  return isObject(map) ? map : undefined;
};

/** The permissions that an administrator has stored in the user record. Expired ones count as none. */
const permissionMap = (user: PermissionHolder) => {
  const map = storedMap(user);
  return map && !isExpired(map) ? map : undefined;
};

/** When the permissions expire, or have expired. */
const endOf = (user: PermissionHolder) => endOfMap(storedMap(user) ?? {});

const group = (map: JsonObject | undefined, name: string): JsonObject => {
  const rights = map?.[name];
  return isObject(rights) ? rights : {};
};

const anyGranted = (rights: JsonObject) => Object.values(rights).includes(true);

/** Every right that is granted now, such as "device.control". */
const granted = (user: PermissionHolder): string[] => {
  const map = permissionMap(user) ?? {};
  return Object.keys(map).flatMap((name) =>
    Object.entries(group(map, name)).flatMap(([right, is]) => (is === true ? `${name}.${right}` : [])),
  );
};

const isAdmin = (user: PermissionHolder) =>
  user?.authority === "SYS_ADMIN" || user?.authority === "TENANT_ADMIN";

const page = (user: PermissionHolder, right: PageRight) => {
  const map = permissionMap(user);
  return isAdmin(user) || (map ? group(map, "pages")[right] === true : right === "dashboards");
};

const device = (user: PermissionHolder, right: DeviceRight) => {
  const map = permissionMap(user);
  return isAdmin(user) || (map ? group(map, "device")[right] === true : right === "rename");
};

/** Unlike for pages and devices, the defaults apply if the permissions don't mention dashboards. */
const dash = (user: PermissionHolder, right: DashboardRight) => {
  const rights: JsonObject = { edit: true, rename: true, ...group(permissionMap(user), "dash") };
  return isAdmin(user) || (rights["edit"] === true && rights[right] === true);
};

const mayConfigure = (user: PermissionHolder) => isAdmin(user) || device(user, "config");

/** `section` is the key of a page of the device settings, such as "outputs" or "ir". */
const deviceSection = (user: PermissionHolder, section: string) =>
  mayConfigure(user) || group(permissionMap(user), "deviceSections")[section] === true;

/**
 * What the signed-in user may do in the app. Only a stored `true` grants; administrators may do everything.
 */
export const KestrinPermissions = {
  isAdmin,
  isExpired,
  endOf,
  granted,
  page,
  device,
  deviceControl: (user: PermissionHolder) => device(user, "control"),
  dash,
  deviceSection,
  anyDeviceSection: (user: PermissionHolder, sections: readonly string[]) =>
    sections.some((section) => deviceSection(user, section)),
  hasDeviceConfig: (user: PermissionHolder) =>
    mayConfigure(user) || anyGranted(group(permissionMap(user), "deviceSections")),
  anyAi: (user: PermissionHolder) => isAdmin(user) || anyGranted(group(permissionMap(user), "ai")),
};
