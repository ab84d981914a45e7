import type { Background } from "@/core/context/Background";

/** @public */
export const automation: Background = {
  async onReturn(services) {
    const { GeofenceBackgroundService } = await import("./position/GeofenceBackgroundService");
    const place = GeofenceBackgroundService.instance(services);
    if (await place.sync()) await place.reportNow();
  },
};
