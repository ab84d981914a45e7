/*
 * Merges a device's live channels into one position for the place tiles, and words it. The present
 * coordinates win, then the last valid place seen while the tile is mounted, then one loaded from
 * history. Whatever isn't present is marked as old and loses its speed and heading.
 */
import { useState } from "react";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { lastPlace } from "@/modules/fleet/data/lastPlace";
import { numberText } from "@/utils/format";
import { round } from "@/utils/round";
import { sameJson } from "@/utils/sameJson";
import { placeOf, type LatLng } from "@/widgets/map/geo";
import { readingKey } from "../../design/AppBinding";
import { useReadings } from "../../live/useReading";
import { numberOrNull } from "../../values/numbers";
import type { TileProps } from "../TileProps";

export interface Fix extends LatLng {
  readonly speed: number | undefined;
  readonly heading: number | undefined;
  /** Its last known position: it is offline now, or has no satellites. */
  readonly isOld: boolean;
}

export type Tracked = Pick<TileProps, "widget" | "live">;

/**
 * The order matters: the first four are unpacked by position below. The last is listened to
 * without being unpacked.
 */
const channels = ["latitude", "longitude", "speed", "heading", "active"];

export const useFix = ({ widget: { bind }, live }: Tracked): Fix | undefined => {
  const { deviceId = "" } = bind;
  const readings = useReadings(
    live,
    channels.map((channel) => readingKey(deviceId, channel)),
  );
  const [lat, lng, speed, heading] = readings.map((reading) => numberOrNull(reading?.value ?? reading?.last));
  const place = placeOf(lat, lng);
  const [seen, setSeen] = useState(place);
  // Setting state while rendering makes React render again at once. The comparison by content ends
  // that, even if an equal place is a new object.
  if (place && !sameJson(place, seen)) setSeen(place);
  // History is asked only if a latitude was reported but neither it nor an earlier one gives a
  // place. That condition also guarantees the reading whose time the load uses.
  const before = useLoad({
    key: ["lastPlace", deviceId],
    load: ({ client }) => lastPlace(client, deviceId, readings[0]!.ts),
    every: rarely,
    enabled: lat !== undefined && !place && !seen,
  });
  const at = place ?? seen ?? before.data;
  if (!at) return undefined;
  // After 11, 11 a report of 0, 0 gives no place, so 11, 11 stays and is old.
  const isOld = !place || live.isSilent(deviceId);
  return { ...at, isOld, ...(isOld ? { speed: undefined, heading: undefined } : { speed, heading }) };
};

export const speedText = (speed = 0): string => S.avKmh(numberText(speed));

/**
 * Missing parts become false and are filtered out. A speed of 0 stays, as it is compared with
 * undefined.
 */
export const fixText = ({ lat, lng, speed, heading }: Fix): string =>
  [
    `${lat.toFixed(5)}, ${lng.toFixed(5)}`,
    speed !== undefined && speedText(speed),
    heading !== undefined && `${round(heading)}°`,
  ]
    .filter(Boolean)
    .join(" · ");
