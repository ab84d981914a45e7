import { useQueryClient } from "@tanstack/react-query";
import { ksConfirmLoss, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { useIsOpen } from "@/utils/useIsOpen";
import { feedKey, InsightsApi, type Feed, type Report } from "./InsightsApi";
import { kindName } from "./insightsWording";
import { showReportSheet } from "./ReportSheet";

const idOf = ({ id }: Report) => id;

export type ReportActions = ReturnType<typeof useReportActions>;

export const useReportActions = () => {
  const services = useServices();
  const { backend } = services;
  const queries = useQueryClient();

  const runNow = useAction({
    async run({ id }: Report) {
      await InsightsApi.runReport(backend, id);
      // Only the list tells whether the server can send mail, and that may have changed.
      await queries.invalidateQueries({ queryKey: feedKey });
      return queries.getQueryData<Feed>(feedKey)?.smtp;
    },
    idOf,
    done: (smtp) => (smtp === false ? S.igNoEmail : S.igSent),
    failed: S.igRunFailed,
  });

  const toggle = useAction({
    run: ({ id, enabled }: Report) => InsightsApi.switchReport(backend, id, !enabled),
    idOf,
    failed: S.igScheduleFailed,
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
    idOf,
    failed: S.igDeleteFailed,
    busyUntilReloaded: feedKey,
  });

  // The sheet must not open over another page.
  const isShown = useIsOpen();

  const schedule = useAction({
    async run() {
      const [first, ...others] = await fetchDevicesEverywhere(services);
      if (!isShown.current) return;
      if (first) void showReportSheet([first, ...others]);
      else showSnack(S.igNoDevices);
    },
    failed: S.igDevicesFailed,
  });

  return { runNow, toggle, remove, schedule };
};
