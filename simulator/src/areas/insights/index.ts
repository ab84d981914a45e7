/*
 * Serves the findings of the devices a caller may see, and starts the scheduled reports. Findings
 * are worked out anew for each request; only the ids of acknowledged ones are kept, in one set for
 * all callers, and the list leaves those out.
 */
import type { Context } from "hono";
import { notFound } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import { findingsOf } from "./findings";
import { scheduledReports } from "./scheduledReports";

/**
 * The position is the sort rank, so the most urgent findings come first.
 */
const SEVERITIES = ["critical", "warning", "info"];

/** Insights from the devices' readings, and the reports that are mailed about them. */
export function insightsArea(world: Ground) {
  const { brand, caller, clock, devices } = world;
  const acknowledged = new Set<string>();

  const findings = (request: Context) => {
    const account = caller(request);
    return [...devices.all.values()]
      .filter(({ record }) => sees(account, record))
      .flatMap((device) => findingsOf(device, clock.now()))
      .toSorted((a, b) => SEVERITIES.indexOf(a.severity) - SEVERITIES.indexOf(b.severity));
  };

  brand.get("/api/insights", (request) =>
    request.json({ insights: findings(request).filter(({ id }) => !acknowledged.has(id)) }),
  );
  brand.post("/api/insights/:id/ack", (request) => {
    // The search covers acknowledged findings too, so acknowledging twice succeeds, while an id
    // outside the caller's view is not found.
    const finding = findings(request).find(({ id }) => id === request.req.param("id"));
    if (!finding) throw notFound();
    acknowledged.add(finding.id);
    return request.json({ ok: true });
  });
  brand.post("/api/insights/ack-all", (request) => {
    for (const { id } of findings(request)) acknowledged.add(id);
    return request.json({ ok: true });
  });

  return { scheduledReports: scheduledReports(world) };
}
