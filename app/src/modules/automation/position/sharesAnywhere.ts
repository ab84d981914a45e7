import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** Whether the user lets any home with a location know when they are there. */
export const sharesAnywhere = async (backend: Pick<KestrinBackend, "get">): Promise<boolean> =>
  read.objectsIn(await backend.get("/api/presence"), "homes").some(({ sharing, home }) => {
    const { lat, lng } = read.object(home);
    return sharing === true && read.numeric(lat) !== undefined && read.numeric(lng) !== undefined;
  });
