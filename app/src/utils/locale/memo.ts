import { type FunctionComponent, memo as keep } from "react";
import { useLocale } from "./locale";

/** React's `memo`, but a memoised view still renders again after a change of language. */
export const memo = <P extends object>(
  View: (props: P) => ReturnType<FunctionComponent<P>>,
  isSame?: (before: Readonly<P>, now: Readonly<P>) => boolean,
) =>
  keep((props: P) => {
    useLocale();
    return View(props);
  }, isSame);
