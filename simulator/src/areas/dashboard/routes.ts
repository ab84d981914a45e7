/*
 * Serves dashboards over HTTP: lists, single reads, saving, deletion, and turning public access on
 * and off. A handler first resolves the caller to an account and hands that account to the
 * dashboard store, so lookups and changes are made on the caller's behalf. Saving and the tenant
 * list ask for an administrator, while deletion and publishing ask for a feature of the account.
 * Lists share one path that filters for mobile, converts and then cuts out the page.
 */
import { type Account, badRequest, bodyOf, forbidden } from "../../area";
import type { Ground } from "../../ground";
import { isRecord } from "../../json";
import { pageOf } from "../../paging";
import type { Business } from "../company/company";
import { administratorsOnly, idIn, reach } from "../../entities";
import type { Dashboard, DashboardContent, Dashboards } from "./dashboards";

/** What a caller may set. Members of another kind count as missing. */
export function contentOf(body: Record<string, unknown>): DashboardContent {
  const { title, image, mobileHide, mobileOrder, configuration } = body;
  // A title of nothing but spaces is refused too, and what is kept is trimmed: " Energy " becomes
  // "Energy".
  if (typeof title !== "string" || !title.trim()) throw badRequest("Dashboard title should be specified!");
  if (!isRecord(configuration)) throw badRequest("Dashboard configuration should be an object!");
  return {
    title: title.trim(),
    configuration,
    image: typeof image === "string" ? image : undefined,
    mobileHide: typeof mobileHide === "boolean" ? mobileHide : undefined,
    mobileOrder: typeof mobileOrder === "number" ? mobileOrder : undefined,
  };
}

/** The platform's own routes for dashboards. Only administrators can save them here. */
export function dashboardRoutes(
  { http, caller, entitlements }: Ground,
  dashboards: Dashboards,
  { customers }: Business,
) {
  // Hands the account back, so the check can stand inside the call that needs the account and runs
  // before it.
  const holderOf = (feature: string, account: Account) => {
    if (!entitlements.has(account, feature)) throw forbidden();
    return account;
  };
  // Takes `mobile` out of the query, so that paging sees the remaining members only. Nothing but
  // the exact text "true" filters, and a dashboard whose `mobileHide` was never set stays in the
  // list.
  const page = (found: Dashboard[], { mobile, ...query }: Record<string, string>) => {
    const shown = mobile === "true" ? found.filter(({ mobileHide }) => !mobileHide) : found;
    return pageOf(shown.map(dashboards.infoJson), query, undefined, ["title"]);
  };

  http.get("/api/tenant/dashboards", (request) =>
    request.json(page(dashboards.visible(administratorsOnly(caller(request))), request.req.query())),
  );

  http.get("/api/customer/:customerId/dashboards", (request) => {
    const account = caller(request);
    const { id } = reach(account, customers.get(request.req.param("customerId")));
    // Two conditions hold together: the caller must see the dashboard, and it must be assigned to
    // this customer. Reaching the customer alone doesn't reveal more dashboards.
    const assigned = dashboards.visible(account).filter((dashboard) => dashboard.assigned.has(id));
    return request.json(page(assigned, request.req.query()));
  });

  http.get("/api/dashboard/info/:id", (request) =>
    request.json(dashboards.infoJson(dashboards.get(caller(request), request.req.param("id")))),
  );

  http.get("/api/dashboard/:id", (request) =>
    request.json(dashboards.json(dashboards.get(caller(request), request.req.param("id")))),
  );

  http.post("/api/dashboard", async (request) => {
    const account = administratorsOnly(caller(request));
    const body = await bodyOf(request);
    const content = contentOf(body);
    const id = idIn(body.id);
    // A body with an id changes that dashboard; without one a new dashboard is made. The content
    // has been checked by now, so a bad body changes nothing.
    const saved = id ? dashboards.update(account, id, content) : dashboards.create(account, content);
    return request.json(dashboards.json(saved));
  });

  http.delete("/api/dashboard/:id", (request) => {
    dashboards.remove(holderOf("dash.delete", caller(request)), request.req.param("id"));
    return request.body(null);
  });

  http.post("/api/customer/public/dashboard/:id", (request) => {
    const account = holderOf("dash.share", caller(request));
    return request.json(dashboards.json(dashboards.publish(account, request.req.param("id"), true)));
  });

  http.delete("/api/customer/public/dashboard/:id", (request) => {
    const account = holderOf("dash.share", caller(request));
    return request.json(dashboards.json(dashboards.publish(account, request.req.param("id"), false)));
  });
}
