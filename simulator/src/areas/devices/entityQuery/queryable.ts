/*
 * Lets queries read fields, attributes and time series of different entities in one way. `keyOf`
 * turns unchecked input into a key, and `valueOf` uses its type to choose the entity's method.
 * Whatever can't be answered becomes undefined, not an error.
 */
import type { Owned } from "../../entities";
import { isRecord } from "../json";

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

export interface Stamped {
  readonly ts: number;
  readonly value: unknown;
}

export interface Key {
  readonly type: string;
  readonly key: string;
}

/**
 * Never throws. A record without a type gets the text "undefined", which matches no case in
 * `valueOf`.
 */
export const keyOf = (value: unknown): Key =>
  isRecord(value) ? { type: String(value.type), key: String(value.key) } : { type: "", key: "" };

export function valueOf(entity: Queryable, { type, key }: Key): Stamped | undefined {
  switch (type) {
    case "ENTITY_FIELD": {
      const value = entity.field(key);
      // Fields have no time of their own, hence 0. A null field still counts as a value.
      return value === undefined ? undefined : { ts: 0, value };
    }
    case "TIME_SERIES":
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
