import type * as position from "@/platform/position";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isMissing, isRefused } from "@/utils/services/failure/failureOf";

export type Backend = Pick<KestrinBackend, "get" | "post">;
export type Phone = typeof position;

/** Tells the backend where the phone is. Never fails: false where nobody has answered. */
export const report = async (
  backend: Backend,
  { latitude: lat, longitude: lng, accuracy }: position.Position,
): Promise<boolean> => {
  try {
    await backend.post("/api/presence/report", { lat, lng, accuracy }, "free").catch((error: unknown) => {
      if (!isMissing(error)) throw error;
      // An older backend, or an account without homes, still runs location automations.
      return backend.post("/api/automations/geofence", { lat, lng }, "free");
    });
    return true;
  } catch (error) {
    return isRefused(error);
  }
};
