import { objectsIn } from "@/utils/deviceIdsIn";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { SecPlace } from "./SecPlace";
import { SecurityApi } from "./SecurityApi";

/**
 * @public Whether steps leave a home that is armed now less protected, if only during the exit delay. A home that isn't
 * in the list may be armed.
 */
export const watchesLess = async (backend: KestrinBackend, steps: unknown): Promise<boolean> => {
  const wishes = objectsIn(steps).filter(({ type }) => type === "security");
  if (wishes.length === 0) return false;
  const places = await SecurityApi.list(backend);
  return wishes.some(({ homeId, mode }) => {
    const place = places.find(({ id }) => id === homeId);
    return !place || SecPlace.watchesLess(place, mode);
  });
};
