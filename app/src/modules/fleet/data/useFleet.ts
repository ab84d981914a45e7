import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useParams } from "react-router";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { atLastPlaces, fetchFleet, fetchLastPlaces, type Fleet } from "./Fleet";
import { fleetKeys, FleetRepository } from "./FleetRepository";

const key = fleetKeys.vehicles;
const pace = { usual: 10_000, withoutVehicles: 60_000 };

/** Searches all devices, maybe thousands, when the page opens. From then on it only asks for the vehicles found. */
export const useFleet = (): Load<Fleet> => {
  const queries = useQueryClient();
  const known = () => queries.getQueryData<Fleet>(key);
  // Somebody may add a tracker before the page opens again, so the next visit searches anew.
  useEffect(() => () => void queries.invalidateQueries({ queryKey: key, refetchType: "none" }), [queries]);
  return useLoad<Fleet>({
    key,
    every: (fleet) => (fleet?.vehicles.length === 0 ? pace.withoutVehicles : pace.usual),
    async load({ client }, signal) {
      const isFirst = !known();
      const fleet = await fetchFleet(client, known, signal);
      if (isFirst)
        void fetchLastPlaces(client, fleet).then((places) =>
          queries.setQueryData<Fleet>(
            key,
            (now) => now && { ...now, vehicles: atLastPlaces(now.vehicles, places) },
          ),
        );
      return fleet;
    },
    async renew(fleet, { client }, signal) {
      const ids = fleet.vehicles.map(({ id }) => id);
      return ids.length > 0 ? fetchFleet(client, known, signal, ids) : undefined;
    },
  });
};

/** The vehicle of a page at "/fleet/vehicle/:id/…". Name and position follow once they are known. */
export const useVehicleAtAddress = () => {
  const { id = "" } = useParams();
  const own = useLoad({
    key: fleetKeys.of(id, "place"),
    load: async ({ client }, signal) =>
      (await FleetRepository.fetchVehicles(client, signal, [id]))[0] ?? null,
    // No cache: the tracker may have moved to another truck since the last visit. Until it answers, the list is newer.
    forget: true,
    enabled: id !== "",
  });
  const listed = useQueryClient()
    .getQueryData<Fleet>(key)
    ?.vehicles.find((one) => one.id === id);
  const vehicle = own.data ?? listed;
  return {
    deviceId: id,
    deviceName: vehicle?.name ?? "",
    position: vehicle?.position ?? listed?.position,
    isGone: own.data === null,
  };
};
