/** Something that happens again and again, for whoever wants to hear of it. */
export function createHook<Event>() {
  const listeners = new Set<(event: Event) => void>();
  return {
    /** Gives the function that ends the listening. */
    on: (hear: (event: Event) => void) => {
      listeners.add(hear);
      return () => void listeners.delete(hear);
    },
    tell: (event: Event) => {
      for (const hear of listeners) hear(event);
    },
  };
}
