import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { serverNow } from "@/utils/serverTime";

/** A change of settings that the backend stores until the device is back. */
export type KeptSetting = Readonly<ReturnType<typeof readKeptSetting>>;

const readKeptSetting = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  section: read.asText(json["section"]) ?? "",
  /** "pending" while it can still be cancelled. */
  status: read.asText(json["status"]) ?? "",
  createdAt: read.time(json["createdAt"]) ?? serverNow(),
});

const changesOf = (deviceId: string) => path`/api/devices/${deviceId}/settings/changes`;

/** @public Settings may hold passwords: they go to the backend, and nothing of them stays on the phone. */
export const DeviceSettingsApi = {
  async keep(backend: Pick<KestrinBackend, "post">, deviceId: string, section: string, data: unknown) {
    await backend.post(changesOf(deviceId), { section, data });
  },

  /** In the order in which they will be sent. */
  async waiting(backend: Pick<KestrinBackend, "get">, deviceId: string): Promise<KeptSetting[]> {
    return read.objectsIn(await backend.get(changesOf(deviceId)), "waiting").map(readKeptSetting);
  },

  async cancel(backend: Pick<KestrinBackend, "delete">, deviceId: string, changeId: string) {
    await backend.delete(changesOf(deviceId) + path`/${changeId}`);
  },
};
