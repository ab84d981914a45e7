import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { mergeBy } from "@/utils/mergeEdits";
import { agree, saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { holdsJust, isBeginOf, type Zone } from "./zones";

const byZone = mergeBy<readonly Zone[]>({ run: ["inside"] });

/** The zones of a tracker. A save returns them as the tracker then stores them. */
export const useZones = (deviceId: string) => {
  const { client } = useServices();
  const read = () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId);
  return useForm<readonly Zone[], readonly Zone[]>({
    about: fleetKeys.of(deviceId, "zones"),
    // An interrupted save leaves only the first zones on the tracker. Nobody has deleted the others, unless they were
    // the last ones before, too: then the form asks.
    merge: (before, edited, now) =>
      edited !== before && isBeginOf(now, edited)
        ? { value: edited, clashes: isBeginOf(now, before) }
        : byZone(before, edited, now),
    ...saveOver<readonly Zone[], readonly Zone[]>({
      // Each save reads first: only the first write after a read starts a new list. Otherwise deleted zones would stay.
      read,
      async write(zones, _, told) {
        if (FleetRepository.mayHaveMore(told))
          await agree({ title: S.flGeofences, message: S.fxGeoMore, confirmLabel: S.wtSave, danger: true });
        await FleetRepository.saveGeofences(client, deviceId, zones);
        const held = await read();
        if (FleetRepository.mayHaveMore(held) && isBeginOf(held, zones)) return zones;
        // A tracker may accept the zones and still store fewer, or more.
        if (!holdsJust(held, zones)) throw new Error("The tracker holds other zones");
        return held;
      },
    }),
    done: S.fxGeoSaved,
    reloads: [fleetKeys.of(deviceId, "overlay", "zones")],
  });
};
