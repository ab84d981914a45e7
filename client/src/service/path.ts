/** A request path whose inserted values stay single segments, whatever a link or a code brought in as an id. */
export const path = (parts: TemplateStringsArray, ...values: readonly string[]): string =>
  String.raw({ raw: parts }, ...values.map(encodeURIComponent));
