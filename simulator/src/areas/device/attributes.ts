/*
 * Keeps attributes by scope and key and tells followers about changes. Each entry is a function
 * that yields the attribute, so stored and computed ones share a map and are read the same way.
 */
import type { Clock } from "../../area";

export const SCOPES = ["CLIENT_SCOPE", "SERVER_SCOPE", "SHARED_SCOPE"] as const;
type Scope = (typeof SCOPES)[number];

export interface Attribute {
  readonly key: string;
  readonly value: unknown;
  readonly lastUpdateTs: number;
}

/** The attributes of an entity. */
export function createAttributes(clock: Clock) {
  // Every scope has its map from the start, which is what the `!` after `kept.get` relies on.
  const kept = new Map<Scope, Map<string, () => Attribute>>(SCOPES.map((scope) => [scope, new Map()]));
  const listeners = new Set<(changed: readonly Attribute[], scope: Scope) => void>();

  const list = (scope?: Scope) =>
    (scope ? [scope] : SCOPES).flatMap((one) => [...kept.get(one)!.values()].map((read) => read()));

  return {
    list,
    // Without a scope the first match in the order of `SCOPES` wins. The test is on the attribute,
    // not its value, so a value of 0 or false is found too.
    get: (key: string, scope?: Scope) =>
      (scope ? [scope] : SCOPES).map((one) => kept.get(one)!.get(key)?.()).find(Boolean),
    set(scope: Scope, values: Readonly<Record<string, unknown>>) {
      const changed = Object.entries(values).map(([key, value]) => ({
        key,
        value,
        lastUpdateTs: clock.now(),
      }));
      // All values are stored before the first listener runs, so a listener that reads sees the
      // whole change.
      for (const attribute of changed) kept.get(scope)!.set(attribute.key, () => attribute);
      for (const listener of listeners) listener(changed, scope);
    },
    /** An attribute that is computed when it is read; changes aren't reported. */
    derive(scope: Scope, key: string, time: () => number) {
      kept.get(scope)!.set(key, () => ({ key, value: time(), lastUpdateTs: time() }));
    },
    follow(listener: (changed: readonly Attribute[], scope: Scope) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
