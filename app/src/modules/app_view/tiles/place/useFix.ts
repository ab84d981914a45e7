import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { round } from "@/utils/round";
import { placeOf, type LatLng } from "@/widgets/map/geo";
import { readingKey } from "../../design/AppBinding";
import { useReadings } from "../../live/useReading";
import { numberOrNull } from "../../values/numbers";
import type { TileProps } from "../TileProps";

export interface Fix extends LatLng {
  readonly speed: number | undefined;
  readonly heading: number | undefined;
}

export type Tracked = Pick<TileProps, "widget" | "live">;

const channels = ["latitude", "longitude", "speed", "heading"];

/** Where a tile's device is. */
export const useFix = ({ widget: { bind }, live }: Tracked): Fix | undefined => {
  const keys = channels.map((channel) => readingKey(bind.deviceId, channel));
  const [lat, lng, speed, heading] = useReadings(live, keys).map((reading) => numberOrNull(reading?.value));
  const place = placeOf(lat, lng);
  return place && { ...place, speed, heading };
};

export const speedText = (speed = 0): string => S.avKmh(numberText(speed));

export const fixText = ({ lat, lng, speed, heading }: Fix): string =>
  [
    `${lat.toFixed(5)}, ${lng.toFixed(5)}`,
    speed !== undefined && speedText(speed),
    heading !== undefined && `${round(heading)}°`,
  ]
    .filter(Boolean)
    .join(" · ");
