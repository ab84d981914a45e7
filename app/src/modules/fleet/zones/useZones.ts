import { useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { LatLng } from "@/widgets/map/geo";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { holdsJust, newZone, type Zone } from "./zones";

/** The zones of a tracker while people edit them. */
export const useZones = (deviceId: string, stored: readonly Zone[]) => {
  const { client } = useServices();
  const [zones, setZones] = useState(stored);
  const [saved, setSaved] = useState(stored);
  const [selected, select] = useState<number>();
  const brokeOff = useRef(false);

  const save = useAction({
    async run() {
      const read = () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId);
      // Only the first write after a read starts a new list: a zone that was deleted since would stay.
      if (brokeOff.current) await read();
      brokeOff.current = true;
      await FleetRepository.saveGeofences(client, deviceId, zones);
      const held = await read();
      brokeOff.current = false;
      // A tracker may say yes and keep less, or more.
      if (!holdsJust(held, zones)) throw new Error("The tracker holds other zones");
      setSaved(zones);
    },
    done: S.fxGeoSaved,
    failed: S.wtSaveFailed,
    reloads: [fleetKeys.of(deviceId, "overlay", "zones")],
  });

  return {
    zones,
    selected,
    select,
    isDirty: zones !== saved,
    save,
    add: (at: LatLng) => {
      setZones([...zones, newZone(zones, at)]);
      select(zones.length);
    },
    change: (changes: Zone) =>
      setZones(zones.map((zone, index) => (index === selected ? { ...zone, ...changes } : zone))),
    remove: () => {
      setZones(zones.filter((_, index) => index !== selected));
      select(undefined);
    },
  };
};
