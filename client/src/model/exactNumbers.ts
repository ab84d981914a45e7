/** The member beside a "value" that holds the number as the server wrote it. */
export const WRITTEN = "value as written";

/** Too many digits for a JavaScript number, or a decimal that would pass for a whole number. */
const lossy = /([{,]\s*"value"\s*:\s*)(-?\d{16,}|-?\d+\.0+|-?[\d.]+[eE][+-]?\d+)(?=\s*[,}])/g;

/**
 * Marks the numbers in the JSON of readings that decoding would change. A reviver could do the same, but is called for
 * every member of 100,000 points.
 */
export const noteExactNumbers = (json: string) => json.replace(lossy, `$1$2,"${WRITTEN}":"$2"`);

/** A reading that is JSON itself may have a "value" of its own inside. */
export const withoutNotes = <T extends object>(value: T): T =>
  JSON.parse(JSON.stringify(value, (key, member: unknown) => (key === WRITTEN ? undefined : member))) as T;
