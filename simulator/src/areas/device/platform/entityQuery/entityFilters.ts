/*
 * Turns the entity filter of a query into a test on one entity. The filter's type picks an entry
 * of a table, and that entry reads the other properties it needs from the same filter object.
 * Entries that differ only in entity type and property names are built by shared helpers. The type
 * is checked once, when the test is made; the test then runs for one entity after another.
 */
import { badRequest } from "../../../../area";
import { isRecord, type JsonRecord, listOf, toText } from "../../../../json";
import type { Queryable } from "./queryable";

type Test = (entity: Queryable, filter: JsonRecord) => boolean;

const idOf = (reference: unknown) => (isRecord(reference) ? reference.id : undefined);

/**
 * Both sides are lowercased, so a start of KIT matches Kitchen.
 */
const begins = (name: unknown, start: unknown) =>
  toText(name).toLowerCase().startsWith(toText(start).toLowerCase());

/**
 * An empty list means no restriction, so a filter that names no types accepts them all.
 */
const isOneOf = (values: unknown[], value: unknown) => values.length === 0 || values.includes(value);

/** Entities of one kind, by their types and the beginning of their name. */
const ofType =
  (entityType: string, types: string, type: string, nameFilter: string): Test =>
  (entity, filter) =>
    entity.entityType === entityType &&
    isOneOf([...listOf(filter[types]), ...(filter[type] ? [filter[type]] : [])], entity.field("type")) &&
    begins(entity.field("name"), filter[nameFilter]);

/** Entities inside another one. */
const inside =
  (entityType: string, types: string): Test =>
  (entity, filter) =>
    entity.entityType === entityType &&
    entity.within.includes(String(idOf(filter.rootEntity))) &&
    isOneOf(listOf(filter[types]), entity.field("type"));

/**
 * The root's id must be among the entity's containers. The type lists of all filters are joined
 * into one, so a filter for DEVICE and one for ASSET together accept both.
 */
const related: Test = (entity, { rootEntity, filters }) =>
  entity.within.includes(String(idOf(rootEntity))) &&
  isOneOf(
    listOf(filters).flatMap((one) => (isRecord(one) ? listOf(one.entityTypes) : [])),
    entity.entityType,
  );

const TESTS: Readonly<Record<string, Test>> = {
  singleEntity: (entity, { singleEntity }) => entity.id === idOf(singleEntity),
  entityList: (entity, { entityType, entityList }) =>
    entity.entityType === entityType && listOf(entityList).includes(entity.id),
  entityName: (entity, { entityType, entityNameFilter }) =>
    entity.entityType === entityType && begins(entity.field("name"), entityNameFilter),
  entityType: (entity, { entityType }) => entity.entityType === entityType,
  assetType: ofType("ASSET", "assetTypes", "assetType", "assetNameFilter"),
  deviceType: ofType("DEVICE", "deviceTypes", "deviceType", "deviceNameFilter"),
  entityViewType: ofType("ENTITY_VIEW", "entityViewTypes", "entityViewType", "entityViewNameFilter"),
  edgeType: ofType("EDGE", "edgeTypes", "edgeType", "edgeNameFilter"),
  relationsQuery: related,
  assetSearchQuery: inside("ASSET", "assetTypes"),
  deviceSearchQuery: inside("DEVICE", "deviceTypes"),
  entityViewSearchQuery: inside("ENTITY_VIEW", "entityViewTypes"),
  edgeSearchQuery: inside("EDGE", "edgeTypes"),
  apiUsageState: (entity) => entity.entityType === "API_USAGE_STATE",
};

export function entityTest(filter: unknown): (entity: Queryable) => boolean {
  // Only own properties count, as a type such as toString would otherwise find an inherited
  // function and pass for a known filter.
  const test = isRecord(filter) && Object.hasOwn(TESTS, String(filter.type)) && TESTS[String(filter.type)];
  if (!test) throw badRequest("Unknown entity filter");
  return (entity) => test(entity, filter);
}
