// oxlint-disable react/no-array-index-key -- A tracker may leave out or repeat an id.
import { useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import PinIcon from "~icons/material-symbols/location-on-rounded";
import { KsFormProblem } from "@/config/themes";
import { S } from "@/generated/S";
import { MapMarker, type LatLng, type MapCamera } from "@/widgets/map/MapView";
import { clearOfPanel, MapEditor, SaveAction, sightOf } from "../office/MapEditor";
import type { useZones } from "./useZones";
import { ZoneEditor } from "./ZoneEditor";
import styles from "./zones.module.css";
import { centerOf, holdsJust, nameOf, newZone, radiusOf, type Zone } from "./zones";

interface Props {
  form: ReturnType<typeof useZones>;
  title: string;
  zones: readonly Zone[];
  /** The vehicle's, which may become known after the zones. */
  position: LatLng | undefined;
}

const chosenLook = { fill: 0.22, opacity: 1, width: 3 };
const usualLook = { fill: 0.12, opacity: 0.6, width: 2 };

/**
 * Draws the zones as circles with a pin each and opens ZoneEditor for the selected one. Edits go
 * through form.change and come back as new `zones`; the tracker gets them on save.
 */
export const ZoneMap = ({ form, title, zones, position }: Props) => {
  const { change, saving } = form;
  // An index into `zones`, because ids may be missing or repeated. Whatever shifts or reorders the
  // list must clear it, or the panel would edit another zone.
  const [selected, select] = useState<number>();
  const chosen = selected === undefined ? undefined : zones[selected];
  const save = async () => {
    // Compares what now stands at the selected index with the zone chosen before the save. If [A,
    // B] comes back as [B, A] while B was selected, index 1 holds A, and the selection is dropped.
    // A result that isn't an array leaves it alone.
    const held = await form.save();
    // The tracker may return the zones in another order.
    if (chosen && Array.isArray(held) && !holdsJust([held[selected!]], [chosen])) select(undefined);
  };
  const shapes = useMemo(
    () =>
      zones.map((zone) => ({
        circle: centerOf(zone),
        radius: radiusOf(zone),
        ...(zone === chosen ? chosenLook : usualLook),
      })),
    [zones, chosen],
  );

  const camera = useRef<MapCamera>(null);
  // An effect event reads the latest position and zones without making the effect depend on them.
  // With zones present the map keeps the view that `start` gave it.
  const showVehicle = useEffectEvent(
    () => position && zones.length === 0 && camera.current?.moveTo(position, 15),
  );
  // Keeps the zone clear of the panel that opens for it.
  const reveal = (at: LatLng) => camera.current?.reveal(at, clearOfPanel);
  const hasPosition = position !== undefined;
  // Depends on whether a position is known, not on its value. Otherwise each new position would
  // pull the map back to the vehicle while someone is placing a zone.
  useEffect(() => {
    if (hasPosition) showVehicle();
  }, [hasPosition]);

  return (
    <MapEditor
      ref={camera}
      label={title}
      action={form.unsaved && <SaveAction busy={saving} onClick={() => void save()} />}
      // No changes during a save: "Saved" must be true of the zones on screen.
      locked={saving}
      hint={S.fxTapZone(zones.length)}
      start={sightOf(zones.map(centerOf))}
      shapes={shapes}
      onTap={(at) => {
        change((now) => [...now, newZone(now, at)]);
        // The new zone is appended, so its index is the length before the change: with two zones
        // it becomes index 2.
        select(zones.length);
        reveal(at);
      }}
      panel={
        (chosen ?? form.problem) && (
          <>
            <KsFormProblem text={form.problem} />
            {chosen && (
              <ZoneEditor
                zone={chosen}
                onChange={(changes) =>
                  change((now) => now.map((zone, at) => (at === selected ? { ...zone, ...changes } : zone)))
                }
                onDelete={() => {
                  change((now) => now.filter((_, at) => at !== selected));
                  // Later zones move down by one. If index 1 is deleted, the former index 2 takes
                  // its place and would be selected unasked.
                  select(undefined);
                }}
                onClose={() => select(undefined)}
              />
            )}
          </>
        )
      }
    >
      {zones.map((zone, index) => (
        <MapMarker
          key={index}
          at={centerOf(zone)}
          label={nameOf(zone)}
          selected={index === selected}
          onTap={() => {
            select(index);
            reveal(centerOf(zone));
          }}
        >
          <PinIcon className={styles.pin} />
        </MapMarker>
      ))}
    </MapEditor>
  );
};
