/*
 * Keeps the device profiles in a map by id and serves them as a paged list and one by one.
 * Profiles come into being through named. The routes read the live map, so a new profile or a
 * changed dashboard shows in the next reply.
 */
import { notFound, type Simulator } from "../../../area";
import { pageOf } from "../../../paging";
import { entityId, entityIdOrNull } from "../../../entities";

/** What devices of one type share. */
export interface DeviceProfile {
  readonly id: string;
  readonly name: string;
  readonly tenantId: string;
  /** The dashboard that opens for these devices; empty for none. */
  defaultDashboardId: string;
}

export function deviceProfiles({ random, http, caller }: Simulator, tenantId: string) {
  const profiles = new Map<string, DeviceProfile>();

  const json = ({ id, name, defaultDashboardId }: DeviceProfile) => ({
    id: entityId("DEVICE_PROFILE", id),
    name,
    type: "DEFAULT",
    transportType: "MQTT",
    defaultDashboardId: entityIdOrNull("DASHBOARD", defaultDashboardId),
    image: null,
    tenantId: entityId("TENANT", tenantId),
  });

  http.get("/api/deviceProfileInfos", (request) => {
    caller(request);
    return request.json(pageOf([...profiles.values()].map(json), request.req.query()));
  });

  http.get("/api/deviceProfileInfo/:id", (request) => {
    caller(request);
    const profile = profiles.get(request.req.param("id"));
    if (!profile) throw notFound();
    return request.json(json(profile));
  });

  return {
    profiles,
    /** The profile of this name, created if it is new. */
    named: (name: string): DeviceProfile => {
      // The map is keyed by id, so a name is found by going through the values.
      const known = [...profiles.values()].find((profile) => profile.name === name);
      const profile = known ?? { id: random.uuid(), name, tenantId, defaultDashboardId: "" };
      // For a known profile this sets the same object under the same id and changes nothing.
      profiles.set(profile.id, profile);
      return profile;
    },
  };
}
