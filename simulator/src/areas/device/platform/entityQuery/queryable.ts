/*
 * Defines what an entity must offer to be queried, and how a query's key leads to one of its
 * values. A raw key goes through keyOf, which checks its kind, and valueOf then asks the matching
 * method of the entity. A value that cannot be found is undefined, not an error.
 */
import { badRequest } from "../../../../area";
import type { Owned } from "../../../../entities";
import { isRecord } from "../../../../json";

/** Something that entity queries find. */
export interface Queryable extends Owned {
  readonly entityType: string;
  readonly id: string;
  /** The areas, sites and owners that contain it. */
  readonly within: readonly string[];
  field(name: string): unknown;
  /** Values with the time at which they were set. */
  attribute?(key: string, scope?: "CLIENT_SCOPE" | "SERVER_SCOPE" | "SHARED_SCOPE"): Stamped | undefined;
  latest?(key: string): Stamped | undefined;
}

interface Stamped {
  readonly ts: number;
  readonly value: unknown;
}

const KEY_TYPES = [
  "ATTRIBUTE",
  "CLIENT_ATTRIBUTE",
  "SHARED_ATTRIBUTE",
  "SERVER_ATTRIBUTE",
  "TIME_SERIES",
  "ENTITY_FIELD",
  "ALARM_FIELD",
] as const;

export interface Key {
  readonly type: (typeof KEY_TYPES)[number];
  readonly key: string;
}

/** The key that a query names, or a 400 refusal. */
export function keyOf(value: unknown): Key {
  // find returns the literal from the list, which gives the result its narrow type.
  const type = isRecord(value) && KEY_TYPES.find((one) => one === value.type);
  if (!type) throw badRequest("Unknown type of key");
  return { type, key: String(value.key) };
}

export function valueOf(entity: Queryable, { type, key }: Key): Stamped | undefined {
  switch (type) {
    case "ENTITY_FIELD": {
      const value = entity.field(key);
      // A field carries no time of its own, so it is stamped 0. Only undefined counts as missing;
      // null is kept as a value.
      return value === undefined ? undefined : { ts: 0, value };
    }
    case "TIME_SERIES":
      // An entity without this method, such as a customer, gives undefined.
      return entity.latest?.(key);
    case "ATTRIBUTE":
      return entity.attribute?.(key);
    case "CLIENT_ATTRIBUTE":
      return entity.attribute?.(key, "CLIENT_SCOPE");
    case "SERVER_ATTRIBUTE":
      return entity.attribute?.(key, "SERVER_SCOPE");
    case "SHARED_ATTRIBUTE":
      return entity.attribute?.(key, "SHARED_SCOPE");
    default:
      return undefined;
  }
}
