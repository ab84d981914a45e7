import { badRequest, bodyOf } from "../../../area";
import type { Ground } from "../../../ground";
import { demandDeviceRight } from "./deviceRights";

/** The name that everyone in the company sees. An empty one takes it away. */
export function deviceLabel(world: Ground) {
  const { brand, caller, devices } = world;
  brand.put("/api/devices/:id/label", async (request) => {
    const account = caller(request);
    const { record } = devices.get(account, request.req.param("id"));
    demandDeviceRight(world, account, "rename");
    const { label } = await bodyOf(request);
    if (typeof label !== "string" || label.length > 60) throw badRequest("The name is not valid");
    record.label = label.trim();
    return request.json({ label: record.label });
  });
}
