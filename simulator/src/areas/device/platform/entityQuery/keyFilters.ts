/*
 * Builds the test that decides whether an entity meets every key filter of a query. The keys are
 * parsed once, when the test is made; for each entity the value is then looked up and handed to
 * the predicate, which may nest others. Text and numbers each have a table of operations, and an
 * operation outside the table is refused.
 */
import { badRequest } from "../../../../area";
import { isRecord, listOf, toText } from "../../../../json";
import { keyOf, type Queryable, valueOf } from "./queryable";

type Compare<T> = (value: T, other: T) => boolean;

/**
 * Spaces around the commas do not count: "a, b" gives a and b.
 */
const items = (list: string) => list.split(",").map((item) => item.trim());

const TEXT: Readonly<Record<string, Compare<string>>> = {
  EQUAL: (value, other) => value === other,
  NOT_EQUAL: (value, other) => value !== other,
  STARTS_WITH: (value, other) => value.startsWith(other),
  ENDS_WITH: (value, other) => value.endsWith(other),
  CONTAINS: (value, other) => value.includes(other),
  NOT_CONTAINS: (value, other) => !value.includes(other),
  IN: (value, other) => items(other).includes(value),
  NOT_IN: (value, other) => !items(other).includes(value),
};

const NUMBER: Readonly<Record<string, Compare<number>>> = {
  EQUAL: (value, other) => value === other,
  NOT_EQUAL: (value, other) => value !== other,
  GREATER: (value, other) => value > other,
  LESS: (value, other) => value < other,
  GREATER_OR_EQUAL: (value, other) => value >= other,
  LESS_OR_EQUAL: (value, other) => value <= other,
};

/**
 * An inherited name such as constructor must not count as an operation, hence the check for own
 * properties.
 */
const pick = <T>(operations: Readonly<Record<string, Compare<T>>>, operation: unknown) => {
  const compare = Object.hasOwn(operations, String(operation)) && operations[String(operation)];
  if (!compare) throw badRequest("Unknown filter operation");
  return compare;
};

/** Whether a value meets the condition. A missing value only meets conditions with "not". */
function meets(predicate: unknown, value: unknown): boolean {
  if (!isRecord(predicate)) throw badRequest("Missing filter predicate");
  const { type, operation, value: given, ignoreCase } = predicate;
  const wanted = isRecord(given) ? given.defaultValue : undefined;
  switch (type) {
    case "COMPLEX": {
      const all = listOf(predicate.predicates);
      // An operation other than OR is taken as AND. With no predicates, OR fails and AND passes.
      return operation === "OR"
        ? all.some((one) => meets(one, value))
        : all.every((one) => meets(one, value));
    }
    case "BOOLEAN": {
      // A missing value counts as false, so it equals a wanted false.
      const isEqual = toText(value ?? false) === toText(wanted);
      return operation === "NOT_EQUAL" ? !isEqual : isEqual;
    }
    case "NUMERIC":
      // A missing or empty value becomes NaN, since Number would turn an empty text into 0. NaN
      // fails each comparison in the table but NOT_EQUAL.
      return pick(NUMBER, operation)(
        value === undefined || value === "" ? NaN : Number(value),
        Number(wanted),
      );
    case "STRING": {
      const text = (one: unknown) => (ignoreCase ? toText(one).toLowerCase() : toText(one));
      return pick(TEXT, operation)(text(value), text(wanted));
    }
    default:
      throw badRequest("Unknown filter predicate");
  }
}

export function keyTest(filters: unknown): (entity: Queryable) => boolean {
  const conditions = listOf(filters).map((filter) => {
    if (!isRecord(filter)) throw badRequest("Malformed key filter");
    return { key: keyOf(filter.key), predicate: filter.predicate };
  });
  // With no conditions every entity passes.
  return (entity) => conditions.every(({ key, predicate }) => meets(predicate, valueOf(entity, key)?.value));
}
