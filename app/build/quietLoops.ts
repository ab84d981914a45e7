import type { Plugin } from "vite";

const listening = 'registerSimpleEvent(ANIMATION_ITERATION, "onAnimationIteration");';

/**
 * React listens at its root for every event there is. While anybody listens for `animationiteration`, each round of
 * each endless animation (a fan, a wave, a spinner) wakes the page's thread for a frame, though the compositor
 * runs it alone. So `onAnimationIteration` does nothing in this app.
 */
export const quietLoops = (): Plugin => ({
  name: "quiet-loops",
  apply: "build",
  transform: {
    filter: { id: /react-dom-client\.production\.js$/ },
    handler(code) {
      if (!code.includes(listening))
        throw new Error("React listens for animationiteration in another way now");
      return { code: code.replace(listening, ""), map: null };
    },
  },
});
