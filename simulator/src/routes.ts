import { type Context, type Env, Hono } from "hono";
import type { Result, Router } from "hono/router";
import { TrieRouter } from "hono/router/trie-router";
import type { BlankEnv, H, RouterRoute } from "hono/types";
import type { ContentfulStatusCode } from "hono/utils/http-status";
import { BrandRefusal, Refusal } from "./area";

const BRAND_ERRORS: Record<number, string> = {
  400: "bad_request",
  401: "not_signed_in",
  403: "not_allowed",
  404: "not_found",
  429: "too_many_requests",
};

function bodyFor(path: string, refusal: Refusal) {
  const { status, errorCode, message } = refusal;
  if (!path.startsWith("/brand/")) return { status, message, errorCode, timestamp: new Date().toISOString() };
  return refusal instanceof BrandRefusal
    ? { error: refusal.code, details: refusal.details }
    : { error: BRAND_ERRORS[status] ?? "failed", message };
}

/** The platform and the brand backend each have an error form of their own. */
const refuse = (context: Context, refusal: Refusal) =>
  context.json(bodyFor(context.req.path, refusal), refusal.status as ContentfulStatusCode);

type Entry = [H, RouterRoute];

/** A digit for each segment, so that the text of the more exact path sorts first. */
const looseness = (path: string) =>
  path
    .split("/")
    .map((segment) => (segment === "*" ? 2 : segment.startsWith(":") ? 1 : 0))
    .join("");

/**
 * Of the routes that fit a request the most exact one answers, whichever came first: "/devices/activity"
 * rather than "/devices/:id". Middleware keeps its place.
 */
function exactFirst(): Router<Entry> {
  const router = new TrieRouter<Entry>();
  return {
    name: "ExactFirst",
    add: (method, path, entry) => router.add(method, path, entry),
    match(method, path) {
      const [found] = router.match(method, path);
      const ranks = found.map(([[, route]]) => (route.method === "ALL" ? undefined : looseness(route.path)));
      const [best] = ranks.filter((rank) => rank !== undefined).toSorted();
      return [found.filter((_, at) => (ranks[at] ?? best) === best)] as Result<Entry>;
    },
  };
}

/** Routes that answer every failure in the server's own form. */
export function createRoutes<Given extends Env = BlankEnv>() {
  const routes = new Hono<Given>({ router: exactFirst() });
  routes.onError((error, context) => {
    if (error instanceof Refusal) return refuse(context, error);
    console.error(context.req.method, context.req.path, error);
    return refuse(context, new Refusal(500, 2, "Internal server error"));
  });
  routes.notFound((context) =>
    refuse(context, new Refusal(404, 32, `There is no ${context.req.method} ${context.req.path}`)),
  );
  return routes;
}
