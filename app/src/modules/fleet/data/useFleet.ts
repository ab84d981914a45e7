import { useQueryClient } from "@tanstack/react-query";
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import type { LoadOptions } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { fetchFleet, type Fleet } from "./Fleet";
import { fleetKeys } from "./FleetRepository";

export const useFleet = (when: Pick<LoadOptions<Fleet>, "every" | "freshFor" | "enabled">) => {
  const { client } = useServices();
  const queries = useQueryClient();
  return useLoad<Fleet>({
    key: fleetKeys.vehicles,
    ...when,
    load: (signal) => fetchFleet(client, queries.getQueryData<Fleet>(fleetKeys.vehicles), signal),
  });
};

/** The vehicle of a page at "/fleet/vehicle/:id/…". Name and position follow once the fleet is known. */
export const useVehicleAtAddress = () => {
  const { id = "" } = useParams();
  const fleet = useFleet({ freshFor: 5 * 60_000, enabled: id !== "" });
  const vehicle = fleet.data?.vehicles.find((one) => one.id === id);
  return { deviceId: id, deviceName: vehicle?.name ?? "", position: vehicle?.position };
};
