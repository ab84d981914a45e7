import type { JsonObject } from "@kestrin/client";
import { notified } from "@/core/data/notified";
import { useLoad } from "@/core/data/useLoad";
import { useAcks } from "@/widgets/alerts/useAcks";
import * as read from "@/utils/read";
import { fetchList } from "../data/FleetMeta";
import { isEmergency } from "./alertLook";

const key = notified(["fleet", "alerts"]);

const readAlert = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  type: read.text(json["type"]) ?? "",
  message: read.asText(json["message"]) ?? "",
  deviceName: read.asText(json["deviceName"]) ?? "",
  ts: read.time(json["ts"]),
});

export const useFleetAlerts = (deviceId: string | undefined) => {
  const alerts = useLoad({
    key: [...key, deviceId],
    load: async ({ backend }) =>
      (await fetchList(backend, "alerts", { deviceId }))
        .map(readAlert)
        .toSorted((one, other) => Number(isEmergency(other)) - Number(isEmergency(one))),
    // A fixed interval, because long lists reload less often, and an SOS can't wait.
    every: 60_000,
    // No cache: an empty list from an earlier visit must not pass for the present.
    forget: true,
  });
  const acks = useAcks({
    at: "/api/fleet/alerts",
    reload: alerts.reload,
    hide: (ids) => alerts.showAtOnce((all) => all.filter(({ id }) => !ids.has(id))),
  });
  return { alerts, ...acks };
};
