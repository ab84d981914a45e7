/*
 * Turns a selection of devices from the address into queries for the platform. `listQuery` builds
 * on `countQuery`, so a list holds the same devices that its count promised, unless a search
 * narrows it.
 */
import {
  attributeIs,
  attributeKey,
  deviceTypeFilter,
  entityTypeFilter,
  fieldKey,
  newestFirst,
  type EntityCountQuery,
  type EntityDataQuery,
} from "@kestrin/client";

/** Which devices a list or a count is about. Undefined members match every device. */
export interface DeviceSelection {
  readonly deviceType?: string | undefined;
  /**
   * False is a filter of its own, for inactive devices, so test for `undefined` and not for
   * falsiness.
   */
  readonly active?: boolean | undefined;
}

/**
 * A missing `active` means no filter, but any value other than "true" means inactive: `active=1`
 * gives false.
 */
export const selectionIn = (query: URLSearchParams): DeviceSelection => ({
  deviceType: query.get("deviceType") || undefined,
  active: query.has("active") ? query.get("active") === "true" : undefined,
});

export const countQuery = ({ deviceType, active }: DeviceSelection): EntityCountQuery => ({
  entityFilter: deviceType === undefined ? entityTypeFilter("DEVICE") : deviceTypeFilter([deviceType]),
  keyFilters: active === undefined ? [] : [attributeIs("active", active)],
});

export const listQuery = (selection: DeviceSelection, search?: string): EntityDataQuery => ({
  ...countQuery(selection),
  pageLink: { pageSize: 20, page: 0, textSearch: search || undefined, sortOrder: newestFirst },
  entityFields: ["name", "type", "label", "createdTime"].map(fieldKey),
  latestValues: [attributeKey("active")],
});
