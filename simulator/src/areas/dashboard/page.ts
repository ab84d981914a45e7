import { readFileSync } from "node:fs";
import { notFound } from "../../area";
import type { Ground } from "../../ground";
import type { Dashboards } from "./dashboards";

const beside = (name: string) => readFileSync(new URL(name, import.meta.url), "utf8");
const page = beside("page/page.html");
const script = beside("page/page.js");

/**
 * The platform's own page for a dashboard. It gets a session from the app around it, has two states, and uses every
 * function that the app offers to a dashboard. With `?publicId=` it needs no session.
 */
export function dashboardPage({ http }: Ground, dashboards: Dashboards) {
  http.get("/dashboard", (request) => request.html(page));
  http.get("/dashboard/:id", (request) => request.html(page));
  http.get("/dashboard.js", (request) => request.body(script, 200, { "content-type": "text/javascript" }));

  http.get("/api/noauth/dashboard/:id", (request) => {
    const dashboard = dashboards.all.get(request.req.param("id"));
    if (!dashboard?.isPublic || request.req.query("publicId") !== dashboards.publicCustomer) throw notFound();
    return request.json({ title: dashboard.title });
  });
}
