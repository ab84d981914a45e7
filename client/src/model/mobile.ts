import { DashboardId } from "./ids";
import { flag, listOf, oneOf, optional, record, text, type Read } from "./read";
import { readUser } from "./user";
import { platformVersionFromString } from "./version";

/** Which app asks. */
export interface MobileInfoQuery {
  readonly pkgName: string;
  readonly platform: "ANDROID" | "IOS";
}

const readOAuth2ClientInfo = record({ name: text, icon: optional(text), url: text });
export type OAuth2ClientInfo = Read<typeof readOAuth2ClientInfo>;

const readStoreInfo = record({
  appId: optional(text),
  sha256CertFingerprints: optional(text),
  storeLink: optional(text),
});
export type StoreInfo = Read<typeof readStoreInfo>;

const versionOrNone = (value: unknown) =>
  value === "" ? undefined : optional(platformVersionFromString)(value);

const readVersionInfo = record({
  minVersion: versionOrNone,
  minVersionReleaseNotes: optional(text),
  latestVersion: versionOrNone,
  latestVersionReleaseNotes: optional(text),
});
export type VersionInfo = Read<typeof readVersionInfo>;

/** What the login page and the update check want to know. */
export const readLoginMobileInfo = record({
  oAuth2ClientLoginInfos: listOf(readOAuth2ClientInfo),
  storeInfo: optional(readStoreInfo),
  versionInfo: optional(readVersionInfo),
});
export type LoginMobileInfo = Read<typeof readLoginMobileInfo>;

const readHomeDashboardInfo = record({
  dashboardId: optional(DashboardId.read),
  hideDashboardToolbar: flag,
});
export type HomeDashboardInfo = Read<typeof readHomeDashboardInfo>;

/** The kinds of page that a server can put into the app's navigation. Unknown ones are read as "undefined". */
const readPages = oneOf(
  [
    "home",
    "alarms",
    "devices",
    "customers",
    "assets",
    "audit_logs",
    "notifications",
    "device_list",
    "dashboards",
    "undefined",
  ],
  "undefined",
);
export type Pages = Read<typeof readPages>;

const readPageLayout = record({
  id: readPages,
  label: optional(text),
  icon: optional(text),
  dashboardId: optional(text),
  path: optional(text),
  url: optional(text),
});
export type PageLayout = Read<typeof readPageLayout>;

/** How the signed-in user's app is laid out. */
export const readMobileBasicInfo = record({
  user: optional(readUser),
  homeDashboardInfo: optional(readHomeDashboardInfo),
  pages: optional(listOf(readPageLayout)),
  storeInfo: optional(readStoreInfo),
  versionInfo: optional(readVersionInfo),
});
export type MobileBasicInfo = Read<typeof readMobileBasicInfo>;
