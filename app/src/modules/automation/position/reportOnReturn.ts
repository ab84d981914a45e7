import { GeofenceBackgroundService } from "./GeofenceBackgroundService";
import { GeofenceReporter } from "./GeofenceReporter";

/** The step of `ForegroundWork` for the phone's position. */
export const reportOnReturn = async (services: Parameters<typeof GeofenceBackgroundService.instance>[0]) => {
  // Where nobody needs it, the phone's place is nobody's business.
  if (await GeofenceBackgroundService.instance(services).sync())
    await GeofenceReporter.instance(services).reportNow();
};
