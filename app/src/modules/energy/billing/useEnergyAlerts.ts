/*
 * Loads the energy alerts and offers two actions, one that acknowledges a single alert and one for
 * all. Both change the shown list through atOnce, without waiting for the backend's answer.
 */
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { energyKeys } from "../energyKeys";
import { ackAlert, ackAllAlerts, fetchAlerts } from "./BillingApi";

export function useEnergyAlerts() {
  const { backend } = useServices();
  const alerts = useLoad({ key: energyKeys.alerts, load: () => fetchAlerts(backend), every: 20_000 });
  const failed = () => S.egAckFailed;
  const ack = useAction({
    run: (id: string) => ackAlert(backend, id),
    // Tells the runs for different alerts apart.
    idOf: (id) => id,
    atOnce: (id) => alerts.showAtOnce((all) => all.filter((alert) => alert.id !== id)),
    failed,
  });
  const ackAll = useAction({
    run: () => ackAllAlerts(backend),
    atOnce: () => alerts.showAtOnce(() => []),
    failed,
  });
  return { alerts, ack: ack.run, ackAll: ackAll.run };
}
