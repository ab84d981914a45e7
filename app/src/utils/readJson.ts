/** Parses JSON; undefined if there is none or it can't be read. */
export const readJson = (text: unknown): unknown => {
  try {
    return typeof text === "string" ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
};
