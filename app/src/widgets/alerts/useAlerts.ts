import type { QueryKey } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

interface Alert {
  readonly id: string;
  readonly type: string;
  readonly message: string;
}

type Supply = "energy" | "water";

export const fetchAlerts = async (backend: KestrinBackend, supply: Supply): Promise<Alert[]> =>
  read.records(
    read.objectOrFail(await backend.get(`/api/${supply}/alerts?unack=1&limit=20`))["alerts"],
    (json) => {
      const id = read.asText(json["id"]);
      const type = read.text(json["type"]) ?? "";
      return id === undefined ? undefined : { id, type, message: read.asText(json["message"]) ?? type };
    },
  );

/** The alerts of a supply that nobody has acknowledged. */
export function useAlerts(supply: Supply, key: QueryKey) {
  const { backend } = useServices();
  const alerts = useLoad({
    key,
    load: () => fetchAlerts(backend, supply),
    every: 20_000,
  });
  const failed = () => (supply === "water" ? S.wtAckFailed : S.egAckFailed);
  const ack = useAction({
    run: (id: string) => backend.post(path`/api/${supply}/alerts/${id}/ack`),
    idOf: (id) => id,
    atOnce: (id) => alerts.showAtOnce((all) => all.filter((alert) => alert.id !== id)),
    failed,
  });
  const ackAll = useAction({
    run: () => backend.post(`/api/${supply}/alerts/ack-all`),
    atOnce: () => alerts.showAtOnce(() => []),
    failed,
  });
  return { alerts, ack: ack.run, ackAll: ackAll.run };
}
