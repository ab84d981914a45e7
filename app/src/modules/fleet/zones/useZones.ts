import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { holdsJust, isBeginOf, type Zone } from "./zones";

/** The zones of a tracker. A save gives them as the tracker holds them then. */
export const useZones = (deviceId: string) => {
  const { client } = useServices();
  return useForm<readonly Zone[], readonly Zone[]>({
    about: fleetKeys.of(deviceId, "zones"),
    run: ["inside"],
    // Each save reads first: only the first write after a read starts a new list, and a deleted zone would stay.
    read: () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId),
    async write(zones) {
      await FleetRepository.saveGeofences(client, deviceId, zones);
      const { zones: held, mayHaveMore } = await FleetRepository.readZones(client, deviceId);
      if (mayHaveMore && isBeginOf(held, zones)) return zones;
      // A tracker may say yes and keep less, or more.
      if (!holdsJust(held, zones)) throw new Error("The tracker holds other zones");
      return held;
    },
    hasBegun: isBeginOf,
    done: S.fxGeoSaved,
    reloads: [fleetKeys.of(deviceId, "overlay", "zones")],
  });
};
