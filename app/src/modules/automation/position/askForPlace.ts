import { GeofenceBackgroundService } from "./GeofenceBackgroundService";

/**
 * @public Call this after people switch on an automation: one with a location trigger never runs without access to
 * the phone's location.
 */
export const askForPlace = (
  services: Parameters<typeof GeofenceBackgroundService.instance>[0],
  kind: unknown,
) => void GeofenceBackgroundService.instance(services).sync({ ask: kind === "geofence" });
