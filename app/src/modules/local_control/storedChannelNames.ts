import { inTime } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import * as read from "@/utils/read";
import { readChannelNames } from "@/utils/services/brand/channelNames";

export type NameSources = Pick<Services, "channelNames"> & {
  readonly offlineCache: Pick<Services["offlineCache"], "get" | "put">;
};

const copyName = "lan_channels";
/** The cloud is likely to be away, and somebody waits at a switch. */
const cloudWithin = 700;

/**
 * @public What the company calls the channels, and which of them ask first, also after a start without the cloud.
 * While that is known to be away, nobody waits for it.
 */
export const storedChannelNames = ({ channelNames, offlineCache }: NameSources, isCloudThere = true) => ({
  async keep(ids: readonly string[], stay: AbortSignal) {
    const names = await channelNames.load(ids);
    if (!stay.aborted) await offlineCache.put(copyName, Object.fromEntries(names));
  },

  /** A device of which nothing was kept is left out: its marks are unknown. */
  load(ids: readonly string[], renews = true) {
    const isAsked = isCloudThere && renews;
    return inTime(channelNames.load(ids, isAsked), isAsked ? cloudWithin : 0).catch(async () => {
      const kept = read.object((await offlineCache.get(copyName))?.data);
      return new Map(ids.filter((id) => id in kept).map((id) => [id, readChannelNames(kept[id])]));
    });
  },
});

/** @public Where a switch asks for the company's marks: while the cloud is away, what was kept has to do. */
export const marksAtHand = (services: NameSources & Pick<Services, "cloudStatus">) =>
  services.cloudStatus.reachable.getState() ? services.channelNames : storedChannelNames(services, false);
