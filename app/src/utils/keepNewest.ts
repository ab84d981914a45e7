/** Puts an entry last, and lets go of the oldest ones where there are more than so many. */
export const keepNewest = <Key, Value>(kept: Map<Key, Value>, key: Key, value: Value, most: number): void => {
  kept.delete(key);
  kept.set(key, value);
  for (const oldest of kept.keys()) {
    if (kept.size <= most) return;
    kept.delete(oldest);
  }
};
