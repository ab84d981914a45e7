type Layer = { goBack: () => void };

const layers: Layer[] = [];

/**
 * Handles the phone's back key for the whole app. Whatever covers the page listens here while it is open, so that each
 * press closes only the newest layer.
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
