/*
 * Answers the app's questions about versions, sign-in choices, store and layout, mostly from one
 * shared settings object. The control route merges new values into that object and the handlers
 * read it anew for a request, so a change shows in the next answer. The same object is returned,
 * so code that holds it can change the answers too.
 */
import { badRequest, bodyOf } from "../../area";
import type { Ground } from "../../ground";
import { userJson } from "../people/people";
import { OAUTH_PROVIDERS } from "../auth/providers";

export interface MobileSettings {
  /** The version of the platform server. */
  platformVersion: string;
  versionInfo: {
    minVersion: string;
    minVersionReleaseNotes?: string;
    latestVersion: string;
    latestVersionReleaseNotes?: string;
  };
  /** The app's navigation; without it, the app uses its own layout. */
  pages?: Record<string, unknown>[];
}

const SHIFT_PAGES = [
  { id: "HOME" },
  { id: "ALARMS" },
  { path: "/activity", label: "Activity", icon: "history" },
  { id: "DEVICES" },
];

/** The server's information for the app: versions, ways to sign in, layout. */
export function mobileSettings({ http, controls, caller, people }: Ground) {
  const settings: MobileSettings = {
    platformVersion: "4.1.0",
    versionInfo: { minVersion: "1.0.0", latestVersion: "1.0.0" },
  };
  const storeInfo = { appId: "com.kestrin.app", storeLink: "https://store.example/com.kestrin.app" };

  const checkApp = (query: Record<string, string>) => {
    // Both query values are required, and the platform must be in capitals: `android` is refused.
    if (!query.pkgName || !["ANDROID", "IOS"].includes(query.platform ?? ""))
      throw badRequest("Package name or platform is missing");
  };

  http.get("/api/system/info", (request) => {
    caller(request);
    return request.json({ version: settings.platformVersion, type: "VU" });
  });

  http.get("/api/noauth/mobile", (request) => {
    checkApp(request.req.query());
    const { versionInfo } = settings;
    return request.json({ oAuth2ClientLoginInfos: OAUTH_PROVIDERS, storeInfo, versionInfo });
  });

  http.get("/api/mobile", (request) => {
    checkApp(request.req.query());
    const user = people.userOf(caller(request));
    // The toolbar is hidden unless the user's own information says otherwise. Without a home
    // dashboard, the undefined info drops out of the JSON.
    const { homeDashboardId, homeDashboardHideToolbar = true } = user.additionalInfo;
    const homeDashboardInfo = homeDashboardId
      ? {
          dashboardId: { entityType: "DASHBOARD", id: homeDashboardId },
          hideDashboardToolbar: homeDashboardHideToolbar === true,
        }
      : undefined;
    // Pages set through the controls win for everybody. Otherwise the shift lead, recognised by
    // object identity, gets the shift layout, and others get no `pages` at all.
    const { versionInfo, pages = user === people.demo.shiftLead ? SHIFT_PAGES : undefined } = settings;
    return request.json({ user: userJson(user), homeDashboardInfo, pages, storeInfo, versionInfo });
  });

  // `{platformVersion, versionInfo, pages}`: the information from now on.
  controls.post("/mobile", async (request) => {
    // The merge is shallow: a new `versionInfo` replaces the old one whole, so it must carry both
    // versions.
    Object.assign(settings, await bodyOf(request));
    return request.json({});
  });

  return settings;
}
