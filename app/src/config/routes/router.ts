import { createBrowserRouter, redirect } from "react-router";
import type { Login } from "@/core/auth/Login";
import { connectRouter } from "@/utils/appRouter";
import { startsAnew } from "@/utils/pageStack";
import type { AppUpdate } from "@/utils/services/update/AppUpdate";
import { loadPagesAhead } from "./pagesAhead";
import { withPageTransitions } from "./pageTransition";
import { redirectFor, type Situation } from "./redirects";
import { routes } from "./routes";

/** Every navigation passes the redirects, and so does the page on screen when what they look at changes. */
export const createRouter = ({ login, update }: { login: Login; update: AppUpdate }) => {
  const situation = (): Situation => ({
    login: login.state.getState(),
    updateRequired: update.state.getState().need === "required",
  });
  const elsewhere = (location: string) => redirectFor(new URL(location, window.location.origin), situation());

  const [root, ...others] = routes;
  const router = createBrowserRouter([
    {
      ...root,
      loader: ({ request }) => {
        const target = elsewhere(request.url);
        return target === undefined ? null : redirect(target);
      },
      shouldRevalidate: () => true,
    },
    ...others,
  ] as Parameters<typeof createBrowserRouter>[0]);
  withPageTransitions(router);

  const check = () => {
    const { pathname, search } = router.state.navigation.location ?? router.state.location;
    const target = elsewhere(pathname + search);
    if (target !== undefined) void router.navigate(target, { replace: true, state: startsAnew });
  };
  login.state.subscribe(check);
  update.state.subscribe(check);
  loadPagesAhead(routes, login);
  connectRouter((path) => router.navigate(path));
  return router;
};
