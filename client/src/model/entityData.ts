import { entityKeyTypeFromString, type EntityKeyType } from "./entityQuery";
import { readEntityId } from "./ids";
import {
  FormatError,
  integer,
  listOf,
  mapOf,
  object,
  optional,
  record,
  text,
  withDefault,
  type Read,
  type Reader,
} from "./read";

/** A value at a time, in milliseconds. Values travel as text, whatever they measure. */
export const readTsValue = record({ ts: integer, value: optional(text) });
export type TsValue = Read<typeof readTsValue>;

export type LatestValues = { readonly [T in EntityKeyType]?: Readonly<Record<string, TsValue>> };

const readValues = mapOf(readTsValue);
export const readLatestValues: Reader<LatestValues> = (value) =>
  Object.fromEntries(
    Object.entries(object(value)).map(([type, values]) => [
      entityKeyTypeFromString(type),
      readValues(values),
    ]),
  );

/** One row of a query's answer. */
export const readEntityData = record({
  entityId: readEntityId,
  latest: withDefault(readLatestValues, {}),
  timeseries: withDefault(mapOf(listOf(readTsValue)), {}),
  aggLatest: withDefault(mapOf(record({ current: readTsValue, previous: optional(readTsValue) })), {}),
});
export type EntityData = Read<typeof readEntityData>;

const latest = (row: EntityData, type: EntityKeyType, key: string) => row.latest[type]?.[key]?.value;
const field = (row: EntityData, key: string) => latest(row, "ENTITY_FIELD", key);

/** What lists ask of a row: `EntityData.field(row, "name")`. */
export const EntityData = {
  latest,
  field,
  attribute: (row: EntityData, key: string) => latest(row, "ATTRIBUTE", key),
  createdTime: (row: EntityData): number | undefined => {
    const time = field(row, "createdTime");
    if (time === undefined) return undefined;
    if (!/^-?\d+$/.test(time)) throw new FormatError(`createdTime is no whole number: ${time}`);
    return Number(time);
  },
};
