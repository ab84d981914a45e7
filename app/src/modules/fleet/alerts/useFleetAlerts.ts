import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { path } from "@/utils/requests";
import { fetchList } from "../data/FleetMeta";
import { readAlert } from "./FleetAlert";

/** The open alerts of one vehicle, or of all. */
export const useFleetAlerts = (deviceId: string | undefined) => {
  const { backend } = useServices();
  const alerts = useLoad({
    key: ["fleet", "alerts", deviceId],
    load: async () => (await fetchList(backend, "alerts", { deviceId })).map(readAlert),
    // The calm of an earlier visit must not stand in for an answer.
    forget: true,
  });
  const hide = (ids: readonly string[]) =>
    alerts.showAtOnce((all) => all.filter(({ id }) => !ids.includes(id)));
  const failed = () => S.egAckFailed;

  const ack = useAction({
    run: (id: string) => backend.post(path`/api/fleet/alerts/${id}/ack`),
    idOf: (id) => id,
    atOnce: (id) => hide([id]),
    failed,
  });
  const ackAll = useAction({
    run: () => backend.post("/api/fleet/alerts/ack-all", deviceId === undefined ? {} : { deviceId }),
    atOnce: () => hide(alerts.data?.map(({ id }) => id) ?? []),
    failed,
  });
  return { alerts, ack: ack.run, ackAll: ackAll.run };
};
