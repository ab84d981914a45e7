// Not in the compiler's own types yet (TypeScript 7.1).
const { rawJSON } = JSON as { rawJSON?: (source: string) => unknown };

/** The id of a card or a chip may be too long for a number. It then keeps its digits as they were sent. */
const asSent = (_name: string, value: unknown, { source }: { source?: string } = {}) =>
  typeof value === "number" && Math.abs(value) > Number.MAX_SAFE_INTEGER && source && rawJSON
    ? rawJSON(source)
    : value;

/** A JSON text, indented by two spaces; undefined if it is no JSON. */
export const laidOutJson = (text: string): string | undefined => {
  try {
    return JSON.stringify(JSON.parse(text, asSent), undefined, 2);
  } catch {
    return undefined;
  }
};
