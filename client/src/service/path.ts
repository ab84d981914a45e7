/** "." and ".." lead to another path, also when they are encoded; with a blank behind they are ids like any other. */
const segment = (value: string) => encodeURIComponent(/^\.\.?$/.test(value) ? `${value} ` : value);

/** A request path whose inserted values stay single segments, whatever a link or a code brought in as an id. */
export const path = (parts: TemplateStringsArray, ...values: readonly (string | number)[]): string =>
  String.raw({ raw: parts }, ...values.map(String).map(segment));
