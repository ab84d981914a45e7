import { createContext, use, useState } from "react";
import { backStack } from "@/utils/backStack";
import { hasPageBelow } from "@/utils/pageStack";

/** For a page that was chosen in a list. Beside that list there is no leaving it but by choosing another. */
export const DetailPane = createContext<{ leave: (() => void) | undefined } | undefined>(undefined);

/** Leaves the page as the phone's back key does; undefined on the first page, which has nothing below it. */
export const useBack = (): (() => void) | undefined => {
  // A page keeps its answer, even while the next one is already opening.
  const [isOnTop] = useState(hasPageBelow);
  const pane = use(DetailPane);
  return pane ? pane.leave : isOnTop ? goBack : undefined;
};

const goBack = () => {
  if (!backStack.pressBack()) history.back();
};
