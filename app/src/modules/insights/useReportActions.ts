/*
 * Supplies the actions on scheduled reports. Running, switching and deleting go through useAction,
 * each with its own fallback text for failures. Running reloads the feed itself because its
 * message depends on the fresh data; the other two hand over the feed's key instead. Scheduling
 * opens the report sheet through the device picker.
 */
import { useQueryClient } from "@tanstack/react-query";
import { ksConfirmLoss } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { useWithDevices } from "@/widgets/pick/useWithDevices";
import { feedKey, InsightsApi, type Feed, type Report } from "./InsightsApi";
import { kindName, reportWhy } from "./insightsWording";
import { showReportSheet } from "./ReportSheet";

export type ReportActions = ReturnType<typeof useReportActions>;

export const useReportActions = () => {
  const { backend } = useServices();
  const queries = useQueryClient();

  const runNow = useAction({
    async run({ id }: Report) {
      await InsightsApi.runReport(backend, id);
      // Only the list tells whether the server can send mail, and that may have changed.
      await queries.invalidateQueries({ queryKey: feedKey });
      // Must come after the awaited invalidation, or it would read the flag from before the run.
      return queries.getQueryData<Feed>(feedKey)?.smtp;
    },
    // Only an explicit false gives the message about email; undefined, as when no feed is cached,
    // counts as sent.
    done: (smtp) => (smtp === false ? S.igNoEmail : S.igSent),
    failed: (error) => reportWhy(error, S.igRunFailed),
  });

  const toggle = useAction({
    // Sends the opposite of the state in the row that was tapped, not of the server's current one.
    run: ({ id, enabled }: Report) => InsightsApi.switchReport(backend, id, !enabled),
    failed: (error) => reportWhy(error, S.igScheduleFailed),
    busyUntilReloaded: feedKey,
  });

  const remove = useAction({
    confirm: ({ kind, deviceName }: Report) =>
      ksConfirmLoss(
        S.igDeleteTitle,
        S.igDeleteBody(kindName(kind), deviceName ?? S.igThisDevice),
        S.hmDelete,
      ),
    run: ({ id }) => InsightsApi.deleteReport(backend, id),
    failed: (error) => reportWhy(error, S.igDeleteFailed),
    busyUntilReloaded: feedKey,
  });

  const schedule = useWithDevices(showReportSheet, { none: S.igNoDevices, failed: S.igDevicesFailed });

  return { runNow, toggle, remove, schedule };
};
