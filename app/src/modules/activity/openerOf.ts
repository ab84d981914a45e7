import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { FeedItem } from "./FeedItem";

/** Opens what an event is about; undefined for one that is about nothing with a page. */
export const openerOf = ({ alarmId, deviceId }: FeedItem): (() => void) | undefined => {
  if (alarmId) return () => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId }));
  if (deviceId) return () => navigateTo(pathTo("/devices/device/:id", { id: deviceId }));
  return undefined;
};
