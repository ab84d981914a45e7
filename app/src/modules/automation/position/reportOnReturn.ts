import type { Services } from "@/core/context/services";
import { GeofenceBackgroundService } from "./GeofenceBackgroundService";
import { GeofenceReporter } from "./GeofenceReporter";

/** The step of `ForegroundWork` for the phone's position. */
export const reportOnReturn = async (services: Pick<Services, "backend" | "login">) => {
  await GeofenceBackgroundService.instance(services).sync();
  await GeofenceReporter.instance(services).reportNow();
};
