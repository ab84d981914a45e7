import { useEffect, useEffectEvent, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { mergeEdits } from "@/utils/mergeEdits";
import { saveOver } from "@/widgets/form/saveOver";
import { useDraft } from "@/widgets/form/useDraft";
import type { LatLng } from "@/widgets/map/geo";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { holdsJust, isBeginOf, newZone, type Zone } from "./zones";

interface Edits {
  readonly before: readonly Zone[];
  readonly zones: readonly Zone[];
  /** The tracker takes a few zones at a time. Where that breaks off, with the app too, only the phone has the others. */
  readonly brokeOff?: boolean | undefined;
}

const rules = { run: ["inside"] };

/** The zones of a tracker while people edit them. */
export const useZones = (deviceId: string, stored: readonly Zone[]) => {
  const { client } = useServices();
  const [saved, setSaved] = useState(stored);
  const [edits, keep] = useDraft<Edits>(`zones ${deviceId}`);
  const [isOwn, own] = useState(false);
  // What a save left that broke off is nobody's change. After a restart, that shows by what the tracker holds.
  const brokeOff = edits?.brokeOff && (isOwn || isBeginOf(stored, edits.zones));
  const zones = !edits
    ? saved
    : isOwn || brokeOff
      ? edits.zones
      : mergeEdits(edits.before, edits.zones, saved, rules).value;
  const [selected, select] = useState<number>();
  const edit = (next: readonly Zone[]) => {
    own(true);
    keep(() => ({ before: saved, zones: next, brokeOff }));
  };

  const isRestored = edits !== undefined && !isOwn;
  const drop = useEffectEvent(() => keep(() => undefined));
  useEffect(() => {
    if (!isRestored) return undefined;
    return showSnack(S.edRestored, { action: { label: S.discardChanges, onTap: drop } });
  }, [isRestored]);

  const save = useAction({
    async run() {
      const read = () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId);
      const write = async (wanted: readonly Zone[]) => {
        own(true);
        keep(() => ({ before: saved, zones: wanted, brokeOff: true }));
        await FleetRepository.saveGeofences(client, deviceId, wanted);
        // A tracker may say yes and keep less, or more.
        if (!holdsJust(await read(), wanted)) throw new Error("The tracker holds other zones");
        keep(() => undefined);
        return wanted;
      };
      // Each way reads first: only the first write after a read starts a new list, and a deleted zone would stay.
      const written = brokeOff
        ? await read().then(() => write(zones))
        : await saveOver({ ...rules, before: saved, edited: zones, read, write });
      if (!holdsJust(written, zones)) select(undefined);
      setSaved(written);
    },
    done: S.fxGeoSaved,
    failed: S.wtSaveFailed,
    reloads: [fleetKeys.of(deviceId, "overlay", "zones")],
  });

  return {
    zones,
    selected,
    select,
    isDirty: edits !== undefined,
    save,
    add: (at: LatLng) => {
      edit([...zones, newZone(zones, at)]);
      select(zones.length);
    },
    change: (changes: Zone) =>
      edit(zones.map((zone, index) => (index === selected ? { ...zone, ...changes } : zone))),
    remove: () => {
      edit(zones.filter((_, index) => index !== selected));
      select(undefined);
    },
  };
};
