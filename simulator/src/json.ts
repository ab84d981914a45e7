export type JsonRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** A value as text, as in the websocket and the entity queries; undefined gives an empty text. */
export const toText = (value: unknown) => (typeof value === "string" ? value : (JSON.stringify(value) ?? ""));
