/** Puts an entry last, and removes the oldest ones above the maximum. */
export const keepNewest = <Key, Value>(kept: Map<Key, Value>, key: Key, value: Value, most: number): void => {
  kept.delete(key);
  kept.set(key, value);
  for (const oldest of kept.keys()) {
    if (kept.size <= most) return;
    kept.delete(oldest);
  }
};
