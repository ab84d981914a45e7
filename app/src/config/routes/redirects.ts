import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";

/** The current state that the redirects depend on. */
interface Situation {
  readonly login: LoginState;
  readonly updateRequired: boolean;
  /** Paths of the navigation, as the server or the app lays it out. */
  readonly destinations: readonly string[];
}

type Redirect = (path: string, location: URL, situation: Situation) => string | undefined;

const hasLogin = (path: string) => path.split("/").includes("login");

const here = "http://app";

/** The place to open after the sign-in: a path of this app and nothing else. */
const cleanPath = (wanted: string | null | undefined) => {
  // Parsed as the browser does it, where "/\\host" is another server, too.
  const { origin, pathname = "/" } = (wanted?.startsWith("/") && URL.parse(wanted, here)) || {};
  const isHere = origin === here && !pathname.startsWith("//");
  return !wanted || !isHere || pathname === "/" || hasLogin(pathname) ? "/home" : wanted;
};

const version: Redirect = (path, _, { updateRequired }) => {
  // These pages lead to a server that accepts this version.
  if (path === "/qrCodeScan" || path === "/api/noauth/qr") return undefined;
  if (updateRequired) return path === "/updateRequired" ? undefined : "/updateRequired";
  return path === "/updateRequired" ? "/" : undefined;
};

const openToAll = new Set(["/qrCodeScan", "/api/noauth/qr", "/updateRequired"]);
/** Part of a sign-in, and of the profile of somebody who is signed in. */
const setUpPages = new Set(["/login/mfaConfigure", "/login/mfaForceSuccess"]);

const needsNobody = (path: string) => hasLogin(path) && !path.startsWith("/login/mfa");

/**
 * Passed on from page to page, so that a link opens after the sign-in. The page on which a session has ended is only
 * for its own user: somebody else may have no access to it.
 */
const wantedPlace = (path: string, { searchParams, search }: URL, { lastUser = "" }: LoginState) => {
  const isOnTheWay = hasLogin(path);
  const wanted = {
    redirect: isOnTheWay ? searchParams.get("redirect") : path + search,
    user: isOnTheWay ? searchParams.get("user") : lastUser,
  };
  const query = new URLSearchParams(
    Object.entries(wanted).flatMap(([key, value]) => (value ? [[key, value]] : [])),
  );
  return query.size > 0 ? `?${query}` : "";
};

const placeFor = ({ user }: LoginState, { searchParams }: URL) => {
  const meantFor = searchParams.get("user");
  return meantFor && user && user.id?.id !== meantFor ? "/home" : cleanPath(searchParams.get("redirect"));
};

const authentication: Redirect = (path, location, { login }) => {
  if (openToAll.has(path)) return undefined;
  if (!login.userLoaded) {
    if (needsNobody(path)) return undefined;
    return login.hasLeft ? "/login" : `/login${wantedPlace(path, location, login)}`;
  }
  if (!isFullyAuthenticated(login) || setUpPages.has(path)) return undefined;
  return path === "/" || hasLogin(path) ? placeFor(login, location) : undefined;
};

const secondFactor =
  (scope: LoginState["tokenScope"], target: string): Redirect =>
  (path, location, { login }) => {
    if (login.tokenScope !== scope || openToAll.has(path)) return undefined;
    return hasLogin(path) && path !== "/login" ? undefined : target + wantedPlace(path, location, login);
  };

/** The first one that has an answer decides. */
const redirects: readonly Redirect[] = [
  version,
  authentication,
  secondFactor("PRE_VERIFICATION_TOKEN", "/login/mfaConfirm"),
  secondFactor("MFA_CONFIGURATION_TOKEN", "/login/mfaForce"),
];

const firstAnswer = (location: URL, situation: Situation) => {
  for (const redirect of redirects) {
    const target = redirect(location.pathname, location, situation);
    if (target !== undefined) return target;
  }
  return undefined;
};

/** Where to go instead of `location`; undefined if that may be shown. */
export const redirectFor = (location: URL, situation: Situation): string | undefined => {
  const target = firstAnswer(location, situation);
  const { destinations } = situation;
  // A server may have people begin elsewhere than at home, or leave the home page out.
  const isGone = target === undefined && location.pathname === "/home" && !destinations.includes("/home");
  return target === "/home" || isGone ? destinations[0] : target;
};
