export { path } from "@kestrin/client";

export type Query = Readonly<Record<string, string | number | boolean | undefined>>;

/** An address with its query, in the given order. Undefined values are left out. */
export const withQuery = (address: string, query: Query): string => {
  const pairs = Object.entries(query).flatMap(([name, value]) =>
    value === undefined ? [] : `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
  );
  return pairs.length > 0 ? `${address}?${pairs.join("&")}` : address;
};
