import { showRunHistory } from "@/modules/automation/runs/showRunHistory";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { FeedItem } from "./FeedItem";

/** Opens what an event is about; undefined for one that is about nothing with a page. */
export const openerOf = ({ id, alarmId, automationId, deviceId }: FeedItem): (() => void) | undefined => {
  if (alarmId) return () => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId }));
  if (automationId) return () => void showRunHistory(automationId, { openRunId: /^run:(.+)/s.exec(id)?.[1] });
  if (deviceId) return () => navigateTo(pathTo("/devices/device/:id/control", { id: deviceId }));
  return undefined;
};
