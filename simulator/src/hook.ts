/** An event that can happen repeatedly, with its listeners. */
export function createHook<Event>() {
  const listeners = new Set<(event: Event) => void>();
  return {
    /** Returns the function that removes the listener. */
    on: (hear: (event: Event) => void) => {
      listeners.add(hear);
      return () => void listeners.delete(hear);
    },
    tell: (event: Event) => {
      for (const hear of listeners) hear(event);
    },
  };
}
