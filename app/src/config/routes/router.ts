import { createBrowserRouter, redirect, type DataRouter } from "react-router";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { navigationItems } from "@/modules/shell/navigationItems";
import { connectRouter, type Go } from "@/utils/appRouter";
import { numberText } from "@/utils/format";
import { loadAhead } from "@/utils/loadAhead";
import { onceSo } from "@/utils/onceSo";
import { startsAnew } from "@/utils/pageStack";
import { leaveSheetsWithPage } from "./leaveSheets";
import { withPageTransitions } from "./pageTransition";
import { redirectFor } from "./redirects";
import { root } from "./routes";
import { isDetail, loadPage, lookUp, tableCompleter } from "./routeTable";

type Needs = Pick<Services, "appLock" | "login" | "pageLayouts" | "update">;

/** Loaded in advance, together with the destinations of the navigation. */
const mostOpened = ["/dashboardView/any", "/devices/device/any/control"];

/**
 * Every navigation goes through the redirects, and so does the open page when the state that they depend on changes.
 */
export const createRouter = async ({ appLock, login, pageLayouts, update }: Needs) => {
  const items = () => navigationItems(login.state.getState().tokenScope, pageLayouts.pages.getState());
  const elsewhere = (address: string) =>
    redirectFor(new URL(address, location.origin), {
      login: login.state.getState(),
      updateRequired: update.state.getState().need === "required",
      destinations: items().map(({ path }) => path),
    });

  const here = location.pathname + location.search;
  await lookUp(elsewhere(here) ?? here);
  openFirst(elsewhere(here) ?? here);
  const completeTable = tableCompleter();
  const router = createBrowserRouter(
    [
      {
        ...root,
        loader: ({ request }) => {
          const target = elsewhere(request.url);
          return target === undefined ? null : redirect(target);
        },
        shouldRevalidate: () => true,
      },
    ],
    { patchRoutesOnNavigation: completeTable },
  );
  withPageTransitions(router);

  const check = () => {
    const { pathname, search } = router.state.navigation.location ?? router.state.location;
    const target = elsewhere(pathname + search);
    if (target === undefined) return;
    const looking = lookUp(target);
    // Without the table, the router reports the failure.
    if (looking) void looking.then(check, () => router.navigate(target, { replace: true }));
    else if (isDetail(target)) {
      history.replaceState({ ...history.state, usr: startsAnew }, "", "/home");
      void router.navigate(target, { viewTransition: false });
    } else void router.navigate(target, { replace: true, state: startsAnew });
  };
  login.state.subscribe(check);
  update.state.subscribe(check);
  pageLayouts.pages.subscribe(check);

  const leaveSheets = leaveSheetsWithPage(router);
  const openLinked: Go = (path, way) => {
    // Anybody can tap a link, a notification, a shortcut or the widget on an unattended phone, so the lock comes first.
    if (login.state.getState().userLoaded && appLock.isShut)
      return appLock.whenUnlocked().then(() => openLinked(path, way));
    leaveSheets();
    const target = elsewhere(path) ?? path;
    const [page] = target.split("?");
    // A destination of the navigation has no back button, even if a link opens it.
    if (items().some((item) => item.path === page))
      return router.navigate(target, { ...way, state: Object.assign({}, way?.state, startsAnew) });
    // The open page replaces itself when it is requested again; so does a sign-in that now leads elsewhere.
    const here = router.state.location;
    const inPlace = { replace: true, state: Object.assign({}, here.state, way?.state) };
    return router.navigate(target, page === here.pathname ? inPlace : way);
  };
  connectRouter((path, { byLink, ...way } = {}) =>
    byLink ? openLinked(path, way) : router.navigate(path, way),
  );
  await firstPageOf(router);

  const prepareNextPages = () => {
    if (!isFullyAuthenticated(login.state.getState())) return;
    loadAhead(() => completeTable({ patch: (parent, children) => router.patchRoutes(parent, children) }));
    for (const path of [...items().map((item) => item.path), ...mostOpened]) loadAhead(() => loadPage(path));
    // The first number formatter takes longer to create than a frame lasts.
    loadAhead(async () => numberText(0));
  };
  prepareNextPages();
  login.state.subscribe(prepareNextPages);
  return router;
};

/** Without its first page, the app would render twice, and the second time in slices. */
const firstPageOf = (router: DataRouter) =>
  onceSo(
    () => router.state.initialized,
    (look) => router.subscribe(look),
  );

/** Before the router starts, because it would keep a redirected address in the history. */
const openFirst = (target: string) => {
  const isNew = history.state === null;
  if (isNew && isDetail(target)) {
    history.replaceState({ idx: 0, key: "home", usr: startsAnew }, "", "/home");
    history.pushState({ idx: 1, key: "first" }, "", target);
  } else history.replaceState(history.state, "", target);
};
