// oxlint-disable react/no-array-index-key -- A tracker may leave out or repeat an id.
import { useEffect, useEffectEvent, useMemo, useRef } from "react";
import PinIcon from "~icons/material-symbols/location-on-rounded";
import { S } from "@/generated/S";
import { MapMarker, type LatLng, type MapCamera } from "@/widgets/map/MapView";
import { clearOfPanel, MapEditor, SaveAction, sightOf } from "../office/MapEditor";
import { useZones } from "./useZones";
import { ZoneEditor } from "./ZoneEditor";
import styles from "./zones.module.css";
import { centerOf, nameOf, radiusOf, type Zone } from "./zones";

interface Props {
  deviceId: string;
  title: string;
  stored: readonly Zone[];
  /** Of the vehicle. It may become known after the zones. */
  position: LatLng | undefined;
}

const chosenLook = { fill: 0.22, opacity: 1, width: 3 };
const usualLook = { fill: 0.12, opacity: 0.6, width: 2 };

export const ZoneMap = ({ deviceId, title, stored, position }: Props) => {
  const { zones, selected, select, isDirty, save, add, change, remove } = useZones(deviceId, stored);
  const chosen = selected === undefined ? undefined : zones[selected];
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
  const showVehicle = useEffectEvent(
    () => position && zones.length === 0 && camera.current?.moveTo(position, 15),
  );
  // The panel that opens for it must not hide it.
  const reveal = (at: LatLng) => camera.current?.reveal(at, clearOfPanel);
  const hasPosition = position !== undefined;
  useEffect(() => {
    if (hasPosition) showVehicle();
  }, [hasPosition]);

  return (
    <MapEditor
      ref={camera}
      label={title}
      action={isDirty && <SaveAction busy={save.isBusy()} onClick={() => void save.run()} />}
      // "Saved" is said of the zones that are on screen.
      locked={save.isBusy()}
      hint={S.fxTapZone(zones.length)}
      start={sightOf(stored.map(centerOf))}
      shapes={shapes}
      onTap={(at) => {
        add(at);
        reveal(at);
      }}
      panel={
        chosen && (
          <ZoneEditor zone={chosen} onChange={change} onDelete={remove} onClose={() => select(undefined)} />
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
          <PinIcon className={styles.pin} aria-hidden />
        </MapMarker>
      ))}
    </MapEditor>
  );
};
