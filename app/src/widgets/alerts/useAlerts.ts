/*
 * Loads the unacknowledged alerts of one supply and joins them with the actions of useAcks. Both
 * work on the same load: hiding filters its list at once, and reload fetches it anew after all
 * were acknowledged.
 */
import type { QueryKey } from "@tanstack/react-query";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { useAcks } from "./useAcks";

interface Alert {
  readonly id: string;
  readonly type: string;
  readonly message: string;
}

type Supply = "energy" | "water";

export const fetchAlerts = async (backend: KestrinBackend, supply: Supply): Promise<Alert[]> =>
  read.records(
    read.objectsIn(await backend.get(`/api/${supply}/alerts?unack=1&limit=20`), "alerts"),
    (json) => {
      // The id is a must, as it is the row's key and part of the acknowledging request; a record
      // without one gives undefined instead of an alert.
      const id = read.asText(json["id"]);
      const type = read.text(json["type"]) ?? "";
      // A missing message falls back to the type, which may itself be empty.
      return id === undefined ? undefined : { id, type, message: read.asText(json["message"]) ?? type };
    },
  );

/** The alerts of a supply that are not acknowledged yet. */
export function useAlerts(supply: Supply, key: QueryKey) {
  const alerts = useLoad({ key, load: ({ backend }) => fetchAlerts(backend, supply), every: 20_000 });
  const acks = useAcks({
    at: `/api/${supply}/alerts`,
    reload: alerts.reload,
    hide: (ids) => alerts.showAtOnce((all) => all.filter(({ id }) => !ids.has(id))),
    failed: supply === "water" ? S.wtAckFailed : S.egAckFailed,
  });
  return { alerts, ...acks };
}
