import { useEffect, useEffectEvent } from "react";
import { backStack } from "./backStack";

/** While the view is shown, the phone's back key closes it and not the page. */
export const useBackKey = (onBack: () => void) => {
  const goBack = useEffectEvent(onBack);
  useEffect(() => backStack.onBack(() => goBack()), []);
};
