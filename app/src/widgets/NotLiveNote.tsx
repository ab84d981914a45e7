import { createContext, use, type ComponentProps } from "react";
import { usePageAge } from "@/core/data/usePageAge";
import { S } from "@/generated/S";
import { LastKnownNote } from "./LastKnownNote";

/** Whether a page around this already tells how old it all is. */
export const AgeIsTold = createContext(false);

/** Tells the age of what a page shows while nothing newer can come. Once a page: `KsPage` does it. */
export const NotLiveNote = (props: NonNullable<Parameters<typeof usePageAge>[0]>) => {
  const age = usePageAge(props);
  if (use(AgeIsTold) || !age) return null;
  const how: Partial<ComponentProps<typeof LastKnownNote>> = {
    ...(!age.isAway && { why: S.lnNotLive }),
    ...(age.reload && { onRetry: age.reload }),
  };
  return <LastKnownNote time={age.time} {...how} />;
};
