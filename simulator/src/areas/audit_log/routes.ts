/*
 * Offers the change log over HTTP as a list, as the versions of one thing, and as a revert. The
 * routes only check their input; what the caller may see or restore is decided in changeLog.
 * Afterwards the device listeners and the demo history are put in place.
 */
import { badRequest, bodyOf } from "../../area";
import type { Ground } from "../../ground";
import { demoUpkeep } from "./demoUpkeep";
import { auditDevices } from "./deviceAudit";

/** The calls of the change log, and what both logs hold before any feature has written to them. */
export function auditTrailArea(world: Ground) {
  const { brand, caller, changeLog } = world;

  brand.get("/api/audit", (request) =>
    request.json({ changes: changeLog.list(caller(request), request.req.query("entity")) }),
  );

  brand.get("/api/audit/versions", (request) => {
    const account = caller(request);
    const { entity, entityId } = request.req.query();
    // Both are needed here, whereas the list above takes entity as an optional filter. An empty
    // string counts as missing.
    if (!entity || !entityId) throw badRequest("entity and entityId are required");
    return request.json({ versions: changeLog.versions(account, entity, entityId) });
  });

  brand.post("/api/audit/revert", async (request) => {
    const account = caller(request);
    const { id } = await bodyOf(request);
    if (typeof id !== "string") throw badRequest("id is required");
    changeLog.revert(account, id);
    return request.json({ ok: true });
  });

  auditDevices(world);
  demoUpkeep(world);
  return {};
}
