import {
  attributeKey,
  DeviceId,
  EntityData,
  entityTypeFilter,
  fieldKey,
  type DashboardInfo,
  type EntityDataQuery,
  type EntityType,
  type OrvantaClient,
} from "@kestrin/client";
import { S } from "@/generated/S";
import { allPages } from "@/utils/allPages";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { byName, type DeviceLite } from "./DeviceLite";

export const queryOf = (
  entityType: EntityType,
  fields: readonly string[],
  pageSize: number,
): EntityDataQuery => ({
  entityFilter: entityTypeFilter(entityType),
  pageLink: { pageSize, page: 0, sortOrder: { key: fieldKey("name"), direction: "ASC" } },
  entityFields: fields.map(fieldKey),
});

/** The device in a row of a query that asked for `name`, `label`, `type` and `active`. */
export const toDevice = (row: EntityData): DeviceLite => {
  const code = EntityData.field(row, "name");
  return {
    id: row.entityId.id,
    name: EntityData.field(row, "label")?.trim() || code || S.ctDevice,
    code,
    type: EntityData.field(row, "type"),
    active: EntityData.attribute(row, "active") === "true",
  };
};

/** All devices by name, with the fields that `toDevice` needs. */
export const deviceQuery = (pageSize: number, search?: string): EntityDataQuery => {
  const query = queryOf("DEVICE", ["name", "label", "type"], pageSize);
  return {
    ...query,
    pageLink: { ...query.pageLink, textSearch: search },
    latestValues: [attributeKey("active")],
  };
};

/** One page of devices, for pickers. With many devices, let people search rather than scroll. */
export const fetchDevices = async (
  client: OrvantaClient,
  { pageSize = 300, search }: { pageSize?: number; search?: string } = {},
): Promise<DeviceLite[]> => {
  const { data } = await client.getEntityQueryService().findEntityDataByQuery(deviceQuery(pageSize, search));
  return data.map(toDevice).sort(byName);
};

/** The same query for these devices only. */
export const among = (ids: readonly string[], query: EntityDataQuery): EntityDataQuery => ({
  ...query,
  entityFilter: { type: "entityList", entityType: "DEVICE", entityList: ids },
});

/** These devices, if they exist, in a single request. */
export const fetchDevicesById = async (
  client: OrvantaClient,
  ids: readonly string[],
): Promise<DeviceLite[]> => {
  if (ids.length === 0) return [];
  const query = among(ids, deviceQuery(ids.length));
  const { data } = await client.getEntityQueryService().findEntityDataByQuery(query);
  return data.map(toDevice);
};

export const everyRow = (client: OrvantaClient, query: EntityDataQuery) =>
  allPages(
    (page) =>
      client
        .getEntityQueryService()
        .findEntityDataByQuery({ ...query, pageLink: { ...query.pageLink, page } }),
    ({ entityId }) => entityId.id,
  );

/** Every device, for work that must not miss one. */
export const fetchAllDevices = async (client: OrvantaClient): Promise<DeviceLite[]> =>
  (await everyRow(client, deviceQuery(1000))).map(toDevice).sort(byName);

const fetchNamed = async (
  client: OrvantaClient,
  entityType: EntityType,
  nameless: string,
): Promise<DeviceLite[]> => {
  const query = queryOf(entityType, entityType === "ASSET" ? ["name", "type"] : ["name"], 200);
  return (await everyRow(client, query))
    .map((row) => ({
      id: row.entityId.id,
      name: EntityData.field(row, "name") || nameless,
      type: EntityData.field(row, "type"),
      active: false,
    }))
    .sort(byName);
};

export const fetchAssets = (client: OrvantaClient) => fetchNamed(client, "ASSET", S.asset);
export const fetchCustomers = (client: OrvantaClient) => fetchNamed(client, "CUSTOMER", "—");

/** The dashboards of the site that the user works in, or of the whole company for administrators. */
export const fetchDashboardInfos = async (client: OrvantaClient): Promise<DashboardInfo[]> => {
  const user = client.getAuthUser();
  const dashboards = client.getDashboardService();
  const load = (page: number) => {
    const link = { pageSize: 100, page, sortOrder: { property: "title", direction: "ASC" } } as const;
    return user?.authority === "CUSTOMER_USER" && user.customerId
      ? dashboards.getCustomerDashboards(user.customerId, link)
      : dashboards.getTenantDashboards(link);
  };
  const all = await allPages(load, ({ id }) => id?.id);
  return all.toSorted((a, b) => byName({ name: a.title }, { name: b.title }));
};

/** The keys that a device reports. If their list fails to load, its latest values name them. */
export const fetchTimeseriesKeys = async (client: OrvantaClient, deviceId: string): Promise<string[]> => {
  let failure: unknown;
  const keys = await client
    .getAttributeService()
    .getTimeseriesKeys(DeviceId(deviceId))
    .catch((error: unknown) => {
      failure = error;
      return [];
    });
  if (keys.length > 0) return keys;
  const values = await client.get(path`/api/plugins/telemetry/DEVICE/${deviceId}/values/timeseries`);
  const named = Object.keys(read.objectOrNone(values));
  // If the list failed, a lack of values doesn't mean that it reports nothing.
  if (failure !== undefined && named.length === 0) throw failure;
  return named;
};
