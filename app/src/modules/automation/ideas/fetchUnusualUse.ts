import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** The ids of the devices that used more energy than usual yesterday. */
export const fetchUnusualUse = async (backend: KestrinBackend): Promise<string[]> =>
  read.records(read.object(await backend.get("/api/energy/unusual"))["items"], ({ deviceId }) =>
    read.asText(deviceId),
  );
