import { createBrowserRouter, redirect } from "react-router";
import type { Login } from "@/core/auth/Login";
import { redirectFor, type Situation } from "./redirects";
import { routes } from "./routes";

/** Every navigation passes the redirects, and so does the page on screen when somebody signs in or out. */
export const createRouter = ({ login }: { login: Login }) => {
  const situation = (): Situation => ({ login: login.state.getState(), updateRequired: false });
  const [root, ...others] = routes;
  const router = createBrowserRouter([
    {
      ...root,
      loader: ({ request }) => {
        const target = redirectFor(new URL(request.url), situation());
        return target === undefined ? null : redirect(target);
      },
      shouldRevalidate: () => true,
    },
    ...others,
  ] as Parameters<typeof createBrowserRouter>[0]);
  login.state.subscribe(() => void router.revalidate());
  return router;
};
