import { useQueryClient } from "@tanstack/react-query";
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import type { LoadOptions } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { fleetKeys, FleetRepository } from "./FleetRepository";
import { extendTrails, type Trails } from "./trails";
import type { Vehicle } from "./Vehicle";

export interface Fleet {
  readonly vehicles: readonly Vehicle[];
  readonly trails: Trails;
  readonly loadedAt: number;
}

/** After a longer pause a trail would cut across the town, so it starts anew. */
const longestPause = 60_000;

export const useFleet = (when: Pick<LoadOptions<Fleet>, "every" | "freshFor" | "enabled">) => {
  const { client } = useServices();
  const queries = useQueryClient();
  return useLoad<Fleet>({
    key: fleetKeys.vehicles,
    ...when,
    async load(signal) {
      const vehicles = await FleetRepository.fetchVehicles(client, signal);
      const [before, loadedAt] = [queries.getQueryData<Fleet>(fleetKeys.vehicles), Date.now()];
      const goesOn = before && loadedAt - before.loadedAt < longestPause;
      return { vehicles, trails: extendTrails(goesOn ? before.trails : undefined, vehicles), loadedAt };
    },
  });
};

/** The vehicle of a page at "/fleet/vehicle/:id/…". Name and position follow once the fleet is known. */
export const useVehicleAtAddress = () => {
  const { id = "" } = useParams();
  const fleet = useFleet({ freshFor: 5 * 60_000, enabled: id !== "" });
  const vehicle = fleet.data?.vehicles.find((one) => one.id === id);
  return { deviceId: id, deviceName: vehicle?.name ?? "", position: vehicle?.position };
};
