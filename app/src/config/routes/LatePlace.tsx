import { use, useEffect, useEffectEvent } from "react";
import { UNSAFE_DataRouterStateContext as RouterState } from "react-router";
import { whenDrawn } from "@/utils/whenDrawn";

/**
 * A page that loads again is too short at first to restore its scroll position. This scrolls there once it has grown,
 * unless people have begun to do something else.
 */
export const LatePlace = () => {
  const { location, restoreScrollPosition: top } = use(RouterState)!;
  return typeof top === "number" && <Awaited key={location.key} top={top} />;
};

const Awaited = ({ top }: { top: number }) => {
  const comeThere = useEffectEvent(() => {
    const isThere = document.documentElement.scrollHeight - innerHeight >= top - 1;
    if (isThere) scrollTo({ top, behavior: "instant" });
    return isThere;
  });
  useEffect(() => whenDrawn(comeThere), []);
  return null;
};
