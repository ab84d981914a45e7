/*
 * Puts the pins that have coordinates on a map, coloured by their live readings. Pins are read
 * from the options, joined with their readings by position, and drawn as markers. A tap on a
 * marker picks its device for the rest of the view, opens its card and moves the camera; a tap on
 * the map closes the card.
 */
import { useMemo, useRef, useState } from "react";
import { S } from "@/generated/S";
import { MapMarker, MapView, type LatLng, type MapCamera, type MapSight } from "@/widgets/map/MapView";
import { appKindName } from "../../kinds/kindNames";
import { useReadings } from "../../live/useReading";
import { pinColor } from "../../values/colors";
import { numberOrNull } from "../../values/numbers";
import { saidText } from "../../values/words";
import { AppSurface } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import styles from "./maps.module.css";
import { placeBlue, readPins } from "./Pin";
import { PinCard } from "./PinCard";

const readPlaces = (pins: unknown) =>
  readPins(pins).flatMap((pin) => {
    const [lat, lng] = [numberOrNull(pin.json["lat"]), numberOrNull(pin.json["lng"])];
    // A pin without both coordinates is dropped, but the others keep their ids: if the second of
    // three has no latitude, ids 0 and 2 remain.
    return lat === undefined || lng === undefined ? [] : [{ ...pin, at: { lat, lng } }];
  });

/**
 * Places are fitted into view; without any there is nothing to fit, so a fixed centre is used. The
 * design's zoom replaces the default in both cases, even when it is 0.
 */
const sightOf = (points: readonly LatLng[], zoom: number | undefined): MapSight =>
  points.length > 0
    ? { fit: points, padding: 30, zoom: zoom ?? 13 }
    : { center: { lat: 20.5, lng: 78.9 }, zoom: zoom ?? 4 };

/**
 * The bottom margin is the largest because the card lies over the lower edge of the map.
 */
const clearOfCard = { top: 24, right: 24, bottom: 90, left: 24 };

/** The places of a design on a map, each in the colour of its reading. A tap picks its device. */
export const AppSiteMapTile = ({ widget: { opts, style, type }, live, nav }: TileProps) => {
  const pinned = useMemo(() => readPlaces(opts["pins"]), [opts]);
  const readings = useReadings(
    live,
    pinned.map(({ bind }) => bind.key),
  );
  const places = pinned.map((place, index) => {
    // Readings come in the order of the keys asked for, so the index is used and not the id, which
    // may have gaps.
    const reading = readings[index];
    return { ...place, text: saidText(reading), color: pinColor(reading, place.json, placeBlue) };
  });
  const [selected, select] = useState<number>();
  const camera = useRef<MapCamera>(null);
  // Looked up at each render, so the open card follows new readings.
  const chosen = places.find(({ id }) => id === selected);
  const navTo = chosen?.navTo;

  return (
    <AppSurface className={styles.whole}>
      <MapView
        ref={camera}
        inPage
        label={style.label || appKindName(type)}
        start={sightOf(
          places.map(({ at }) => at),
          numberOrNull(opts["zoom"]),
        )}
        onTap={() => select(undefined)}
      >
        {places.map(({ id, at, label, color, bind }) => (
          <MapMarker
            key={id}
            {...{ at, color }}
            label={label ?? bind.deviceName}
            selected={id === selected}
            onTap={() => {
              // A pin without a device still opens its card; it just picks nothing.
              if (bind.deviceId) nav?.pick(bind.deviceId);
              select(id);
              camera.current?.reveal(at, clearOfCard);
            }}
          />
        ))}
        {places.length === 0 && <p className={styles.nothing}>{S.avNoPins}</p>}
        {chosen && (
          <PinCard
            key={selected}
            title={chosen.label}
            rows={chosen.text ? [["", chosen.text]] : []}
            color={chosen.color}
            onOpen={nav && navTo !== undefined ? () => nav.go(navTo) : undefined}
          />
        )}
      </MapView>
    </AppSurface>
  );
};
