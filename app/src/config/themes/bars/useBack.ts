import { createContext, use, useState } from "react";
import { backStack } from "@/utils/backStack";
import { hasPageBelow } from "@/utils/pageStack";

/** A page that stands beside its list is left by choosing another. */
export const InDetailPane = createContext(false);

/** Leaves the page as the phone's back key does; undefined on the first page, which has nothing below it. */
export const useBack = (): (() => void) | undefined => {
  // A page keeps its answer, also while the next one is already on its way.
  const [isOnTop] = useState(hasPageBelow);
  return isOnTop && !use(InDetailPane) ? goBack : undefined;
};

const goBack = () => {
  if (!backStack.pressBack()) history.back();
};
