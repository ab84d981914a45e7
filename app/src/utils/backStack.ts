type Layer = { goBack: () => void };

const layers: Layer[] = [];

/**
 * The one place for the phone's back key. Whatever covers the page listens here while it is open, so that each
 * press takes away the newest thing only.
 */
export const backStack = {
  /** Listens until the function that it returns is called. */
  onBack(goBack: () => void): () => void {
    const layer = { goBack };
    layers.push(layer);
    return () => {
      const place = layers.indexOf(layer);
      if (place >= 0) layers.splice(place, 1);
    };
  },

  /** False when nobody listens: then the press is the router's. */
  pressBack(): boolean {
    const newest = layers.at(-1);
    newest?.goBack();
    return newest !== undefined;
  },
};
