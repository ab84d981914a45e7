import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";

/** What the redirects look at, as it is now. */
export interface Situation {
  readonly login: LoginState;
  readonly updateRequired: boolean;
}

type Redirect = (path: string, location: URL, situation: Situation) => string | undefined;

const hasLogin = (path: string) => path.split("/").includes("login");

/** The place to open after the sign-in: a path of this app and nothing else. */
export const cleanPath = (wanted: string | null | undefined) => {
  const path = wanted?.startsWith("/") && !wanted.startsWith("//") ? wanted : "/";
  return path === "/" || hasLogin(path.split("?")[0] ?? "") ? "/home" : path;
};

const version: Redirect = (path, _, { updateRequired }) => {
  if (path === "/qrCodeScan") return undefined;
  if (updateRequired) return path === "/updateRequired" ? undefined : "/updateRequired";
  return path === "/updateRequired" ? "/" : undefined;
};

const openToAll = new Set(["/login/mfaConfigure", "/qrCodeScan", "/api/noauth/qr", "/updateRequired"]);

const authentication: Redirect = (path, location, { login }) => {
  if (openToAll.has(path)) return undefined;
  if (!login.userLoaded)
    return hasLogin(path) ? undefined : `/login?redirect=${encodeURIComponent(path + location.search)}`;
  const needsNoLogin = path === "/" || hasLogin(path);
  return isFullyAuthenticated(login) && needsNoLogin ? cleanPath(location.searchParams.get("redirect")) : undefined;
};

const secondFactor =
  (scope: LoginState["tokenScope"], target: string): Redirect =>
  (path, _, { login }) => {
    if (path === "/qrCodeScan" || path === "/updateRequired") return undefined;
    return login.tokenScope === scope && !hasLogin(path) ? target : undefined;
  };

/** The first one that has an answer decides. */
const redirects: readonly Redirect[] = [
  version,
  authentication,
  secondFactor("PRE_VERIFICATION_TOKEN", "/login/mfaConfirm"),
  secondFactor("MFA_CONFIGURATION_TOKEN", "/login/mfaForce"),
];

/** Where to go instead of `location`, or nothing when it may show. */
export const redirectFor = (location: URL, situation: Situation): string | undefined => {
  for (const redirect of redirects) {
    const target = redirect(location.pathname, location, situation);
    if (target !== undefined) return target;
  }
  return undefined;
};
