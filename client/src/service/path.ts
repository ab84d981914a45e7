/** "." and ".." change the path, even when they are encoded; with a trailing blank they are ids like any other. */
const segment = (value: string) => encodeURIComponent(/^\.\.?$/.test(value) ? `${value} ` : value);

/** A request path whose inserted values stay single segments, whatever a link or a code brought in as an id. */
export const path = (parts: TemplateStringsArray, ...values: readonly (string | number)[]): string =>
  String.raw({ raw: parts }, ...values.map(String).map(segment));
