import { useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { onEvery } from "@/utils/useNow";
import { LastKnownNote } from "./LastKnownNote";

/** A socket that broke is usually back sooner, and nobody needs to hear of it. */
const patience = 8000;

/** Tells the age of live values while no socket brings new ones. `loadedAt` is when the page last fetched them. */
export const NotLiveNote = ({ loadedAt = 0 }: { loadedAt?: number }) => {
  const { client } = useServices();
  const since = useSyncExternalStore(onEvery.second, () => {
    const { silentSince } = client.getTelemetryService();
    return silentSince !== undefined && Date.now() - silentSince > patience ? silentSince : undefined;
  });
  return since !== undefined && <LastKnownNote time={Math.max(since, loadedAt)} why={S.lnNotLive} />;
};
