/** In degrees. */
export interface LatLng {
  lat: number;
  lng: number;
}

/** The centre of a map that has nothing to show. */
export const homeCenter: LatLng = { lat: 20.5937, lng: 78.9629 };

/** Trackers report all sorts of numbers, and the map library throws on a latitude beyond the poles. */
export const isOnEarth = ({ lat, lng }: LatLng): boolean => Math.abs(lat) <= 90 && Number.isFinite(lng);

/** The position from the numbers that a device reports. A tracker without GPS reception reports 0, 0. */
export const placeOf = (lat: number | undefined, lng: number | undefined): LatLng | undefined =>
  lat !== undefined && lng !== undefined && (lat !== 0 || lng !== 0) && isOnEarth({ lat, lng })
    ? { lat, lng }
    : undefined;

const earthRadius = 6_371_008.8;
const degree = Math.PI / 180;

/** Points at `radius` metres around `center`. Fit the map to them to show a whole circle. */
export function circlePoints(center: LatLng, radius: number, count = 72): LatLng[] {
  const [lat, arc] = [center.lat * degree, radius / earthRadius];
  return Array.from({ length: count }, (_, index) => {
    const bearing = (index / count) * 2 * Math.PI;
    const sine = Math.sin(lat) * Math.cos(arc) + Math.cos(lat) * Math.sin(arc) * Math.cos(bearing);
    const east = Math.atan2(
      Math.sin(bearing) * Math.sin(arc) * Math.cos(lat),
      Math.cos(arc) - Math.sin(lat) * sine,
    );
    return { lat: Math.asin(sine) / degree, lng: center.lng + east / degree };
  });
}
