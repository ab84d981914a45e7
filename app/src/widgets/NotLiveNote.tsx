import { createContext, use, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { onEvery } from "@/utils/useNow";
import { LastKnownNote } from "./LastKnownNote";

/** A connection that broke is usually back sooner, and nobody needs to hear of it. */
const patience = 8000;

/** Whether a page around this already tells how old it all is. */
export const AgeIsTold = createContext(false);

interface Props {
  /** When the page last fetched what it shows. */
  loadedAt?: number | undefined;
  /** Values arrive by themselves while all is well. */
  live?: boolean;
}

/** Tells the age of what is shown while nothing newer can come. Once a page: `KsPage` does it for what it loads. */
export const NotLiveNote = ({ loadedAt = 0, live = true }: Props) => {
  const { cloudStatus } = useServices();
  const since = useSyncExternalStore(onEvery.second, () => {
    const { silentSince = Infinity } = cloudStatus;
    return Date.now() - silentSince > patience ? silentSince : undefined;
  });
  const isTold = use(AgeIsTold);
  if (since === undefined || isTold) return null;
  const isAway = cloudStatus.awaySince !== undefined;
  return (
    <LastKnownNote
      time={live ? Math.max(since, loadedAt) : loadedAt}
      {...(!isAway && { why: S.lnNotLive })}
    />
  );
};
