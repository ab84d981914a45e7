import { useEffect, useRef, useState } from "react";
import { useAction, type ActionOptions } from "./useAction";

/**
 * A switch, a slider or a wheel for something without a live reading of its own. The wish shows over the `reported`
 * value until that changes. After a failed command, the last successful one shows again.
 */
export const useCommanded = <T>(reported: T, options: Omit<ActionOptions<T, unknown>, "atOnce">) => {
  const [wish, setWish] = useState<{ value: T }>();
  const [known, setKnown] = useState({ reported, value: reported, nth: 0 });
  if (!Object.is(known.reported, reported)) setKnown({ ...known, reported, value: reported });
  const count = useRef(0);
  /** All values reported since the last command: somebody else may have given another one by now. */
  const heard = useRef<T[]>([]);
  useEffect(() => void heard.current.push(reported), [reported]);
  const { run, state } = useAction<T>({
    ...options,
    atOnce(value) {
      const own = { value };
      const nth = ++count.current;
      const since: T[] = (heard.current = []);
      const undo = () => setWish((now) => (now === own ? undefined : now));
      setWish(own);
      return {
        undo,
        confirm() {
          // A stop may be answered before the command that it takes back.
          setKnown((now) => (now.nth > nth ? now : { ...now, value, nth }));
          undo();
        },
        isThere: () => since.includes(value),
      };
    },
  });
  return { value: (wish ?? known).value, state, set: (value: T) => void run(value) };
};
