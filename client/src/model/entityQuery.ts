import type { EntityType } from "./ids";
import { oneOf, type Read } from "./read";

/** Which fields, attributes and values a query reads or compares. */
export const entityKeyTypeFromString = oneOf([
  "ATTRIBUTE",
  "CLIENT_ATTRIBUTE",
  "SHARED_ATTRIBUTE",
  "SERVER_ATTRIBUTE",
  "TIME_SERIES",
  "ENTITY_FIELD",
  "ALARM_FIELD",
]);
export type EntityKeyType = Read<typeof entityKeyTypeFromString>;

export interface EntityKey {
  readonly type: EntityKeyType;
  readonly key: string;
}

export type EntityFilter =
  | { readonly type: "entityType"; readonly entityType: EntityType }
  | { readonly type: "entityList"; readonly entityType: EntityType; readonly entityList: readonly string[] }
  | {
      readonly type: "deviceType";
      readonly deviceTypes: readonly string[];
      readonly deviceNameFilter: string;
    };

export interface KeyFilter {
  readonly key: EntityKey;
  readonly valueType: "BOOLEAN";
  readonly predicate: {
    readonly type: "BOOLEAN";
    readonly operation: "EQUAL";
    readonly value: { readonly defaultValue: boolean };
  };
}

export interface EntityDataPageLink {
  readonly pageSize: number;
  readonly page: number;
  readonly textSearch?: string | undefined;
  readonly sortOrder?: { readonly key: EntityKey; readonly direction: "ASC" | "DESC" };
}

export interface EntityCountQuery {
  readonly entityFilter: EntityFilter;
  readonly keyFilters?: readonly KeyFilter[];
}

export interface EntityDataQuery extends EntityCountQuery {
  readonly pageLink: EntityDataPageLink;
  readonly entityFields: readonly EntityKey[];
  readonly latestValues?: readonly EntityKey[];
}

export const entityTypeFilter = (entityType: EntityType): EntityFilter => ({
  type: "entityType",
  entityType,
});

export const deviceTypeFilter = (deviceTypes: readonly string[]): EntityFilter => ({
  type: "deviceType",
  deviceTypes,
  deviceNameFilter: "",
});

export const fieldKey = (key: string): EntityKey => ({ type: "ENTITY_FIELD", key });
export const attributeKey = (key: string): EntityKey => ({ type: "ATTRIBUTE", key });
export const timeSeriesKey = (key: string): EntityKey => ({ type: "TIME_SERIES", key });

export const attributeIs = (key: string, expected: boolean): KeyFilter => ({
  key: attributeKey(key),
  valueType: "BOOLEAN",
  predicate: { type: "BOOLEAN", operation: "EQUAL", value: { defaultValue: expected } },
});

export const newestFirst = { key: fieldKey("createdTime"), direction: "DESC" } as const;

export const nextQuery = (query: EntityDataQuery): EntityDataQuery => ({
  ...query,
  pageLink: { ...query.pageLink, page: query.pageLink.page + 1 },
});

/** The server wants every list, empty ones included. */
export const writeCountQuery = ({ entityFilter, keyFilters = [] }: EntityCountQuery) => ({
  entityFilter,
  keyFilters,
});

export const writeDataQuery = (query: EntityDataQuery) => ({
  ...writeCountQuery(query),
  pageLink: { ...query.pageLink, dynamic: false },
  entityFields: query.entityFields,
  latestValues: query.latestValues ?? [],
});
