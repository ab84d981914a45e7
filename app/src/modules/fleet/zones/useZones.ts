import { useEffect, useRef, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { saveOver } from "@/widgets/form/saveOver";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import type { LatLng } from "@/widgets/map/geo";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { holdsJust, isBeginOf, newZone, type Zone } from "./zones";

/** The zones of a tracker while people edit them. */
export const useZones = (deviceId: string, stored: readonly Zone[]) => {
  const { client } = useServices();
  const [saved, setSaved] = useState(stored);
  const [edited, setZones] = useState<readonly Zone[]>();
  // It takes a few zones at a time. Where that breaks off, with the app too, only the phone still has the others.
  const [sent, keepSent] = useKeptDraft<readonly Zone[]>(`zones ${deviceId}`);
  const left = sent && isBeginOf(stored, sent) ? sent : undefined;
  const zones = edited ?? left ?? saved;
  const [selected, select] = useState<number>();
  const brokeOff = useRef(false);

  const isRestored = left !== undefined && edited === undefined;
  useEffect(() => {
    if (isRestored) showSnack(S.edRestored);
  }, [isRestored]);

  const save = useAction({
    async run() {
      const read = () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId);
      const write = async (wanted: readonly Zone[]) => {
        brokeOff.current = true;
        keepSent(() => wanted);
        await FleetRepository.saveGeofences(client, deviceId, wanted);
        // A tracker may say yes and keep less, or more.
        if (!holdsJust(await read(), wanted)) throw new Error("The tracker holds other zones");
        brokeOff.current = false;
        keepSent(() => undefined);
        return wanted;
      };
      // Each way reads first: only the first write after a read starts a new list, and a deleted zone would stay.
      // What a save left that broke off is nobody's change.
      const written =
        brokeOff.current || left
          ? await read().then(() => write(zones))
          : await saveOver({ before: saved, edited: zones, read, run: ["inside"], write });
      if (!holdsJust(written, zones)) select(undefined);
      setSaved(written);
      setZones(undefined);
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
