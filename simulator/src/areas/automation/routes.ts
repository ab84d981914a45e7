/*
 * Serves the requests to list, create, change, switch, run and remove automations. Handlers for a
 * single automation get it from `asked`, which first demands the right to control devices and then
 * looks up the id for that account, so both happen before a body is read or anything changes. The
 * work itself is left to `automations`, and the handlers turn its results into JSON.
 */
import type { Context } from "hono";
import { badRequest, bodyOf } from "../../area";
import { automationJson, type World } from "./automation";
import type { Automations } from "./automations";

export function automationRoutes({ brand, caller, entitlements }: World, automations: Automations) {
  // People who may create or run an automation can switch devices with it.
  const editor = (request: Context) => entitlements.demand(caller(request), "device.control");
  const asked = (request: Context) => automations.get(editor(request), request.req.param("id") ?? "");

  // Reading the list needs no right to control devices, so this takes the plain caller and not
  // `editor`.
  brand.get("/api/automations", (request) => {
    const account = caller(request);
    return request.json({
      automations: automations.of(account).map(automationJson),
      quota: automations.quota.usage(account),
    });
  });

  brand.post("/api/automations", async (request) => {
    // Arguments are evaluated in order, so `editor` refuses an account before the body is awaited.
    const automation = automations.create(editor(request), await bodyOf(request));
    return request.json({ automation: automationJson(automation) }, 201);
  });

  brand.put("/api/automations/:id", async (request) => {
    const automation = asked(request);
    automations.update(automation, await bodyOf(request), caller(request));
    return request.json({ automation: automationJson(automation) });
  });

  brand.post("/api/automations/:id/enabled", async (request) => {
    const automation = asked(request);
    const { enabled } = await bodyOf(request);
    // No conversion is made: the text "false" or a 0 is refused, as a truthiness test would switch
    // the automation on for "false".
    if (typeof enabled !== "boolean") throw badRequest("enabled must be true or false");
    automations.setEnabled(automation, enabled, caller(request));
    return request.json({ automation: automationJson(automation) });
  });

  brand.post("/api/automations/:id/run", (request) => {
    const { id, status } = automations.runNow(asked(request), caller(request));
    return request.json({ runId: id, status });
  });

  brand.delete("/api/automations/:id", (request) => {
    automations.remove(asked(request), caller(request));
    return request.json({ ok: true });
  });
}
