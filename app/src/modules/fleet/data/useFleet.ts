import { useQueryClient } from "@tanstack/react-query";
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import type { Load, LoadOptions } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { fetchFleet, type Fleet } from "./Fleet";
import { fleetKeys } from "./FleetRepository";

export const useFleet = (when: Pick<LoadOptions<Fleet>, "every" | "freshFor" | "enabled">): Load<Fleet> => {
  const { client } = useServices();
  const queries = useQueryClient();
  const key = fleetKeys.vehicles;
  const load = useLoad<Fleet>({
    key,
    ...when,
    load: (signal) => fetchFleet(client, queries.getQueryData<Fleet>(key), signal),
  });
  return {
    ...load,
    reload() {
      // Who asks may have just added a tracker, so all devices are searched.
      const updatedAt = queries.getQueryState(key)?.dataUpdatedAt;
      queries.setQueryData<Fleet>(key, (fleet) => fleet && { ...fleet, searchedAt: undefined }, {
        updatedAt,
      });
      return load.reload();
    },
  };
};

/** The vehicle of a page at "/fleet/vehicle/:id/…". Name and position follow once the fleet is known. */
export const useVehicleAtAddress = () => {
  const { id = "" } = useParams();
  const fleet = useFleet({ freshFor: 5 * 60_000, enabled: id !== "" });
  const vehicle = fleet.data?.vehicles.find((one) => one.id === id);
  return { deviceId: id, deviceName: vehicle?.name ?? "", position: vehicle?.position };
};
