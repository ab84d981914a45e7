import { useCallback, useLayoutEffect, useRef } from "react";

/** A handler that stays the same and runs the newest code: for the `memo` rows of a long list. */
export const useSteady = <Given extends unknown[]>(handler: (...given: Given) => unknown) => {
  const newest = useRef(handler);
  useLayoutEffect(() => {
    newest.current = handler;
  });
  return useCallback((...given: Given): void => void newest.current(...given), []);
};
