/**
 * Readers turn decoded JSON into typed values. A reader either returns a whole value or throws a `FormatError` that
 * names the place, so other code never sees a half-read record.
 */
export type Reader<T> = (value: unknown) => T;

export type JsonObject = { readonly [key: string]: unknown };

export class FormatError extends Error {
  override name = "FormatError";
}

export const isObject = (value: unknown): value is JsonObject =>
  typeof value === "object" && value !== null && !Array.isArray(value);

const kind =
  <T>(name: string, fits: (value: unknown) => value is T): Reader<T> =>
  (value) => {
    if (fits(value)) return value;
    throw new FormatError(`${name} expected, not ${describe(value)}`);
  };

const describe = (value: unknown) =>
  value === undefined
    ? "nothing"
    : value === null
      ? "null"
      : Array.isArray(value)
        ? "a list"
        : `a ${typeof value}`;

export const text = kind("text", (value): value is string => typeof value === "string");
export const flag = kind("true or false", (value): value is boolean => typeof value === "boolean");
export const number = kind("number", (value): value is number => typeof value === "number");
export const integer = kind("whole number", (value): value is number => Number.isInteger(value));
export const object = kind("object", isObject);
export const anything: Reader<unknown> = (value) => value;

/** An absent key and a null are alike: no value. */
export const optional =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (value) =>
    value === undefined || value === null ? undefined : read(value);

export const withDefault =
  <T>(read: Reader<T>, fallback: T): Reader<T> =>
  (value) =>
    value === undefined || value === null ? fallback : read(value);

export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (value) => {
    if (!Array.isArray(value)) throw new FormatError(`list expected, not ${describe(value)}`);
    return value.map((item, index) => at(index, read, item));
  };

export const mapOf =
  <T>(read: Reader<T>): Reader<Record<string, T>> =>
  (value) =>
    Object.fromEntries(Object.entries(object(value)).map(([key, item]) => [key, at(key, read, item)]));

/** Reads one of `names` without regard to case; the first match wins. Unknown names fail unless there is a `fallback`. */
export const oneOf = <const N extends string>(names: readonly N[], fallback?: N): Reader<N> => {
  const byUpperCase = new Map<string, N>();
  for (const name of names)
    if (!byUpperCase.has(name.toUpperCase())) byUpperCase.set(name.toUpperCase(), name);
  return (value) => {
    const found = typeof value === "string" ? byUpperCase.get(value.toUpperCase()) : undefined;
    const name = found ?? fallback;
    if (name === undefined) throw new FormatError(`one of ${names.join(", ")} expected`);
    return name;
  };
};

type Fields = Record<string, Reader<unknown>>;
type OptionalKeys<F extends Fields> = {
  [K in keyof F]: undefined extends ReturnType<F[K]> ? K : never;
}[keyof F];
type Flatten<T> = { [K in keyof T]: T[K] };
export type RecordOf<F extends Fields> = Flatten<
  { readonly [K in Exclude<keyof F, OptionalKeys<F>>]: ReturnType<F[K]> } & {
    readonly [K in OptionalKeys<F>]?: ReturnType<F[K]>;
  }
>;
/** The record type that a reader gives: `type Device = Read<typeof readDevice>`. */
export type Read<R extends Reader<unknown>> = ReturnType<R>;

/** Reads an object field by field; keys that are not listed are ignored, absent optional fields stay absent. */
export const record = <F extends Fields>(fields: F): Reader<RecordOf<F>> => {
  const entries = Object.entries(fields);
  return (value) => {
    const source = object(value);
    const result: Record<string, unknown> = {};
    for (const [key, read] of entries) {
      const field = at(key, read, source[key]);
      if (field !== undefined) result[key] = field;
    }
    return result as RecordOf<F>;
  };
};

const at = <T>(key: string | number, read: Reader<T>, value: unknown): T => {
  try {
    return read(value);
  } catch (error) {
    if (!(error instanceof FormatError)) throw error;
    // Written only after a failure: long lists would spend more time on this text than on reading.
    const place = typeof key === "number" ? `[${key}]` : key;
    throw new FormatError(
      error.message.startsWith("at ")
        ? `at ${place}.${error.message.slice(3)}`
        : `at ${place}: ${error.message}`,
    );
  }
};
