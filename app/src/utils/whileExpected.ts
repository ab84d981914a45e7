import { passedSince } from "./passedSince";

/** After a tap, people look for so many milliseconds at what it does. */
const patience = 10_000;

/**
 * For what is loaded between a tap and what the tap does. Fails if that took so long that people no longer expect it: a
 * phone may have slept for an hour meanwhile.
 */
export const whileExpected = async <T>(load: Promise<T>): Promise<T> => {
  const tappedAt = Date.now();
  const loaded = await load;
  if (passedSince(tappedAt) > patience) throw new Error("Nobody expects it any more");
  return loaded;
};
