/*
 * Serves the REST calls that list, read, save, delete and assign devices, working on the register
 * that is passed in. Reads and writes share its live map and records, so a saved change shows in
 * the next reply. Lists are filtered by what the account may see before they are paged, while
 * single devices come through asked. Creating, deleting and assigning need an administrator;
 * saving an existing device needs only that the account can reach it.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, notFound, type Simulator } from "../../../area";
import { mapPage, pageOf } from "../../../paging";
import { administratorsOnly, entityId, entityIdOrNull, idIn, reach, sees } from "../../../entities";
import type { Device, DeviceRecord } from "../device";
import type { DeviceProfile } from "./profiles";

interface Register {
  readonly devices: Map<string, Device>;
  /** The device that a request's path names, if its caller may see it. */
  readonly asked: (request: Context) => Device;
  readonly profiles: ReadonlyMap<string, DeviceProfile>;
  readonly customers: ReadonlyMap<string, { readonly title: string }>;
  /** Enters a device that was never switched on. */
  readonly enter: (record: Pick<DeviceRecord, "name" | "deviceProfileId"> & Partial<DeviceRecord>) => Device;
}

export function deviceRoutes({ http, caller }: Simulator, register: Register) {
  const { devices, asked, profiles, customers, enter } = register;

  // Ids are wrapped with their entity type, and absent optional fields become null, so that they
  // stay in the JSON instead of being dropped as undefined.
  const json = ({ record }: Device) => ({
    id: entityId("DEVICE", record.id),
    createdTime: record.createdTime,
    additionalInfo: record.additionalInfo ?? null,
    tenantId: entityId("TENANT", record.tenantId),
    customerId: entityIdOrNull("CUSTOMER", record.customerId),
    name: record.name,
    type: record.type,
    label: record.label || null,
    deviceProfileId: entityId("DEVICE_PROFILE", record.deviceProfileId),
    firmwareId: record.firmwareId ?? null,
    softwareId: record.softwareId ?? null,
    deviceData: record.deviceData,
    externalId: null,
  });
  // Adds names that are looked up at reply time. If the profile is not in the map, the record's
  // type stands in, which a save sets to the profile's name.
  const infoJson = (device: Device) => ({
    ...json(device),
    customerTitle: customers.get(device.record.customerId)?.title ?? null,
    customerIsPublic: false,
    deviceProfileName: profiles.get(device.record.deviceProfileId)?.name ?? device.record.type,
    active: device.active,
  });

  const list = (request: Context, customerId?: string) => {
    const account = caller(request);
    // Takes the two filters out, so that only the rest of the query reaches the paging.
    const { type, deviceProfileId, ...query } = request.req.query();
    const found = [...devices.values()].filter(
      ({ record }) =>
        sees(account, record) &&
        (customerId === undefined || record.customerId === customerId) &&
        (!type || record.type === type) &&
        (!deviceProfileId || record.deviceProfileId === deviceProfileId),
    );
    const read = ({ record }: Device, property: string) =>
      (record as unknown as Record<string, unknown>)[property];
    return request.json(mapPage(pageOf(found, query, read, ["name", "label", "type"]), infoJson));
  };

  http.get("/api/tenant/deviceInfos", (request) => {
    administratorsOnly(caller(request));
    return list(request);
  });
  // The customer in the path narrows the list but grants nothing: sees still decides for each
  // device.
  http.get("/api/customer/:id/deviceInfos", (request) => list(request, request.req.param("id")));
  http.get("/api/device/info/:id", (request) => request.json(infoJson(asked(request))));
  http.get("/api/device/:id", (request) => request.json(json(asked(request))));

  http.get("/api/device/:id/credentials", (request) => {
    const { record } = asked(request);
    return request.json({
      id: { id: record.id },
      createdTime: record.createdTime,
      deviceId: entityId("DEVICE", record.id),
      credentialsType: "ACCESS_TOKEN",
      credentialsId: record.accessToken,
      credentialsValue: null,
    });
  });

  http.post("/api/device", async (request) => {
    const account = caller(request);
    const sent = await bodyOf(request);
    const name = typeof sent.name === "string" ? sent.name.trim() : "";
    if (!name) throw badRequest("Device name should be specified!");
    const id = idIn(sent.id);
    // The device's own record is left out of the comparison, so saving it again under an unchanged
    // name passes. Case counts: Pump and pump can stand side by side.
    if ([...devices.values()].some(({ record }) => record.name === name && record.id !== id))
      throw badRequest("Device with such name already exists!");

    const profile = profiles.get(idIn(sent.deviceProfileId));
    if (id) reach(account, devices.get(id)?.record);
    else administratorsOnly(account);
    if (!profile) throw badRequest("Device is referencing to non-existent device profile!");
    // The refusals come before this step, because enter adds a device to the register and a later
    // throw would leave it there half filled.
    const device =
      devices.get(id) ?? enter({ name, deviceProfileId: profile.id, tenantId: account.tenantId });
    // The body replaces label, firmware, software and additional info, so leaving one out clears
    // it. Device data and access token keep their old value when none is sent. The customer is not
    // touched here.
    Object.assign(device.record, {
      name,
      label: typeof sent.label === "string" ? sent.label : "",
      type: profile.name,
      deviceProfileId: profile.id,
      firmwareId: sent.firmwareId ?? undefined,
      softwareId: sent.softwareId ?? undefined,
      additionalInfo: sent.additionalInfo ?? undefined,
      deviceData: sent.deviceData ?? device.record.deviceData,
      accessToken: request.req.query("accessToken") || device.record.accessToken,
    } satisfies Partial<DeviceRecord>);
    return request.json(json(device));
  });

  http.delete("/api/device/:id", (request) => {
    administratorsOnly(caller(request));
    const device = asked(request);
    // Leaving the map alone would not take the device offline, so it is disconnected first.
    device.disconnect();
    devices.delete(device.record.id);
    return request.body(null);
  });

  http.post("/api/customer/:customerId/device/:id", (request) => {
    administratorsOnly(caller(request));
    const device = asked(request);
    const customerId = request.req.param("customerId");
    if (!customers.has(customerId)) throw notFound();
    device.record.customerId = customerId;
    return request.json(json(device));
  });
}
