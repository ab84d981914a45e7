import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useAcks } from "@/widgets/alerts/useAcks";
import { fetchList } from "../data/FleetMeta";
import { readAlert } from "./FleetAlert";

/** The open alerts of one vehicle, or of all. */
export const useFleetAlerts = (deviceId: string | undefined) => {
  const { backend } = useServices();
  const load = async () => (await fetchList(backend, "alerts", { deviceId })).map(readAlert);
  const alerts = useLoad({
    key: ["fleet", "alerts", deviceId],
    load,
    // The calm of an earlier visit must not stand in for an answer.
    forget: true,
  });
  const acks = useAcks({
    at: "/api/fleet/alerts",
    body: deviceId === undefined ? {} : { deviceId },
    load,
    reload: alerts.reload,
    hide: (ids) => alerts.showAtOnce((all) => all.filter(({ id }) => !ids.has(id))),
  });
  return { alerts, ...acks };
};
