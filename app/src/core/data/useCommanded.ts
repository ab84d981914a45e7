import { useState } from "react";
import { useAction, type ActionOptions } from "./useAction";

interface Options<T> extends Omit<ActionOptions<T, unknown>, "atOnce" | "command"> {
  readonly command: NonNullable<ActionOptions<T, unknown>["command"]>;
}

/**
 * A switch, a slider or a wheel for something without a live reading of its own. What people wish lies over what was
 * `reported`, until that changes or the command has failed.
 */
export const useCommanded = <T>(reported: T, options: Options<T>) => {
  const [wish, setWish] = useState<{ value: T; isSent?: boolean }>();
  const [known, setKnown] = useState(reported);
  if (!Object.is(known, reported)) {
    setKnown(reported);
    if (wish?.isSent) setWish(undefined);
  }
  const { run, state } = useAction<T>({
    ...options,
    atOnce(value) {
      const own = { value };
      setWish(own);
      return {
        keep: () => setWish((now) => (now === own ? { value, isSent: true } : now)),
        undo: () => setWish((now) => (now === own ? undefined : now)),
      };
    },
  });
  return { value: wish ? wish.value : reported, state, set: (value: T) => void run(value) };
};
