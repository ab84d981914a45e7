import type * as position from "@/platform/position";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isMissing } from "@/utils/services/failure/failureOf";

export type Backend = Pick<KestrinBackend, "get" | "post">;
export type Phone = typeof position;

/** Tells the backend where the phone is. Never fails: the next position will do as well. */
export const report = async (
  backend: Backend,
  { latitude: lat, longitude: lng, accuracy }: position.Position,
) => {
  try {
    await backend.post("/api/presence/report", { lat, lng, accuracy });
  } catch (error) {
    // An older backend, or an account without homes, still runs location automations.
    if (isMissing(error))
      await backend.post("/api/automations/geofence", { lat, lng }).catch(() => undefined);
  }
};
