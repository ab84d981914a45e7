import { useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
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
      const write = async (wanted: readonly Zone[]) => {
        brokeOff.current = true;
        await FleetRepository.saveGeofences(client, deviceId, wanted);
        // A tracker may say yes and keep less, or more.
        if (!holdsJust(await read(), wanted)) throw new Error("The tracker holds other zones");
        brokeOff.current = false;
        return wanted;
      };
      // Each way reads first: only the first write after a read starts a new list, and a deleted zone would stay.
      // What a save left that broke off is nobody's change.
      const written = brokeOff.current
        ? await read().then(() => write(zones))
        : await saveOver({ before: saved, edited: zones, read, run: ["inside"], write });
      if (!holdsJust(written, zones)) select(undefined);
      setSaved(written);
      setZones(written);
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
