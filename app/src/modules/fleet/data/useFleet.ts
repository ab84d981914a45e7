import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useParams } from "react-router";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { atLastPlaces, fetchFleet, fetchLastPlaces, type Fleet } from "./Fleet";
import { fleetKeys, FleetRepository } from "./FleetRepository";

const key = fleetKeys.vehicles;
const pace = { usual: 10_000, withoutVehicles: 60_000 };

/** Among thousands of devices the vehicles are searched for as the page opens; from then on only they are asked for. */
export const useFleet = (): Load<Fleet> => {
  const queries = useQueryClient();
  const known = () => queries.getQueryData<Fleet>(key);
  // Who opens the page again may have added a tracker meanwhile.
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
    // Its tracker may have moved to another truck since the last visit: until it has answered, the list knows better.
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
