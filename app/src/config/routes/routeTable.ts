import { matchRoutes, type RouteObject } from "react-router";
import { firstPages } from "./firstPages";
import type * as LaterRoutes from "./laterRoutes";
import { root } from "./routes";

let later: typeof LaterRoutes | undefined;

const loadLater = async () => (later ??= await import("./laterRoutes"));

const isFirst = (address: string) => Object.hasOwn(firstPages, address.split("?")[0]!);

/** Undefined if the table already contains the address. */
export const lookUp = (address: string) => (later || isFirst(address) ? undefined : loadLater());

/**
 * A page without the navigation: if it is opened first, the home page is put below it, because there would be no way
 * on.
 */
export const isDetail = (address: string) =>
  later !== undefined && matchRoutes(later.details, address) !== null;

type Patch = (parent: string, children: RouteObject[]) => void;

/** Adds the rest of the table to a router, once: when the app is idle, or when the router meets an unknown address. */
export const tableCompleter = () => {
  let isComplete = false;
  return async ({ patch, signal }: { patch: Patch; signal?: AbortSignal }) => {
    const { inShell, details, outer } = await loadLater();
    // The router ignores routes that come from an aborted navigation.
    if (isComplete || signal?.aborted) return;
    isComplete = true;
    patch("shell", inShell);
    patch("root", [...details, ...outer]);
  };
};

/** Fetches a page's code, so that it opens at once. */
export const loadPage = async (path: string) => {
  const { inShell, details } = await loadLater();
  const routes: RouteObject[] = [root, ...inShell, ...details];
  for (const { route } of matchRoutes(routes, path) ?? [])
    if (typeof route.lazy === "object") await route.lazy.Component?.();
};
