import type { LatLng } from "../town/network";

/** Where the company's vehicles go. They stop at the nearest crossing. */
export const PLACES = {
  Depot: { lat: 20.5937, lng: 78.9629 },
  "Cold store": { lat: 20.6015, lng: 78.9535 },
  Warehouse: { lat: 20.5862, lng: 78.9502 },
  Harbour: { lat: 20.5855, lng: 78.9705 },
  "North market": { lat: 20.6165, lng: 78.9615 },
  "South works": { lat: 20.5725, lng: 78.9555 },
  "West farms": { lat: 20.5985, lng: 78.9305 },
} as const satisfies Record<string, LatLng>;

export type PlaceName = keyof typeof PLACES;
