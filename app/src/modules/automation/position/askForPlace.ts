import { GeofenceBackgroundService } from "./GeofenceBackgroundService";

/** @public Once people have switched an automation on: without access to the phone's place, one of this kind would never run. */
export const askForPlace = (
  services: Parameters<typeof GeofenceBackgroundService.instance>[0],
  kind: unknown,
) => void GeofenceBackgroundService.instance(services).sync({ ask: kind === "geofence" });
