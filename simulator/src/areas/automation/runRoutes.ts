/*
 * Lists the runs of an automation, shows one with its trace and cancels one. A run is searched
 * only among those of the automation that `automations.get` returns for the caller, so a run id
 * under the id of another automation is not found.
 */
import type { Context } from "hono";
import { BrandRefusal, notFound } from "../../area";
import type { World } from "./automation";
import type { Automations } from "./automations";
import { runJson } from "./run";

/** The runs of an automation, and a way to stop one. */
export function runRoutes({ brand, caller, entitlements, people }: World, automations: Automations) {
  const runsOf = (request: Context) =>
    automations.runs.of(automations.get(caller(request), request.req.param("id") ?? "").id);
  const asked = (request: Context) => {
    const run = runsOf(request).find(({ id }) => id === request.req.param("run"));
    if (!run) throw notFound();
    return run;
  };

  // JSON leaves out undefined properties, so the list carries no traces; the route for a single
  // run does.
  brand.get("/api/automations/:id/runs", (request) =>
    request.json({ runs: runsOf(request).map((run) => ({ ...runJson(run), trace: undefined })) }),
  );

  brand.get("/api/automations/:id/runs/:run", (request) => request.json({ run: runJson(asked(request)) }));

  brand.post("/api/automations/:id/runs/:run/cancel", (request) => {
    const account = entitlements.demand(caller(request), "device.control");
    // `cancel` returns false if the run has ended already, which becomes a 409 here.
    if (!automations.runs.cancel(asked(request), `cancelled by ${people.nameOf(account)}`))
      throw new BrandRefusal(409, "run_has_ended");
    return request.json({ ok: true });
  });
}
