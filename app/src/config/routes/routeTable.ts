import { matchRoutes, type PatchRoutesOnNavigationFunction, type RouteObject } from "react-router";
import { firstPages } from "./firstPages";
import type * as LaterRoutes from "./laterRoutes";
import { root } from "./routes";

let later: typeof LaterRoutes | undefined;

const loadLater = async () => (later ??= await import("./laterRoutes"));

const isFirst = (address: string) => Object.hasOwn(firstPages, address.split("?")[0]!);

/** Undefined when the table knows the address already. */
export const lookUp = (address: string) => (later || isFirst(address) ? undefined : loadLater());

/** A page without the navigation: opened first, it gets the home page below it, or there were no way on. */
export const isDetail = (address: string) =>
  later !== undefined && matchRoutes(later.details, address) !== null;

/** Hands a router the rest of the table, when it first meets an address that it doesn't know. */
export const completeTable = (): PatchRoutesOnNavigationFunction => {
  let isComplete = false;
  return async ({ patch, signal }) => {
    const { inShell, details, outer } = await loadLater();
    // The router ignores what a navigation hands it that was given up.
    if (isComplete || signal.aborted) return;
    isComplete = true;
    patch("shell", inShell);
    patch("root", [...details, ...outer]);
  };
};

/** Fetches pages while the phone has nothing else to do, so that they open at once. */
export const loadPagesAhead = (pages: readonly { readonly path: string }[]) => {
  // A failure is told when people open the page, and the browser asks again then.
  for (const { path } of pages)
    requestIdleCallback(() => void load(path).catch(() => undefined), { timeout: 10_000 });
};

const load = async (path: string) => {
  const { inShell, details } = await loadLater();
  const routes: RouteObject[] = [root, ...inShell, ...details];
  for (const { route } of matchRoutes(routes, path) ?? [])
    if (typeof route.lazy === "object") await route.lazy.Component?.();
};
