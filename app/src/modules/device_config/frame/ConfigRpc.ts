import { isObject, OrvantaError, type JsonObject, type OrvantaClient } from "@kestrin/client";
import { offerToKeep } from "@/modules/device/offerToKeep";
import * as read from "@/utils/read";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { callDevice, DeviceRefusal, isEmptyReply } from "@/utils/services/device/callDevice";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";

interface Services {
  readonly client: Pick<OrvantaClient, "getDeviceService">;
  readonly backend: Pick<KestrinBackend, "get" | "post">;
}

/** "kept": the backend stores the change until the device is back. */
export type Written = "saved" | "kept";

/** The list in a reply, however deep the firmware has wrapped it in its own key or in "data". */
export const listIn = (reply: unknown, key = "data"): readonly unknown[] =>
  isObject(reply) ? listIn(reply[key] ?? reply["data"], key) : read.list(reply);

/** The same for a form to start from. A reply without a list must not count as an empty one. */
export const listInOrFail = (reply: unknown, key: string): readonly unknown[] => {
  if (isObject(reply)) return listInOrFail(reply[key] ?? reply["data"], key);
  if (!Array.isArray(reply)) throw new DeviceRefusal({});
  return reply;
};

/** The objects of a list. One without an `id` gets its place in that list, counted from 1. */
export const withIds = (rows: readonly unknown[]): JsonObject[] =>
  rows.flatMap((row, at) => (isObject(row) ? [{ ...row, id: row["id"] ?? at + 1 }] : []));

/** Every call of the set-up pages to one controller. Each fails with a `DeviceRefusal` when the device says no. */
export class ConfigRpc {
  readonly #services: Services;
  readonly deviceId: string;
  readonly #isAway: boolean;

  constructor(services: Services, deviceId: string, isAway = false) {
    this.#services = services;
    this.deviceId = deviceId;
    this.#isAway = isAway;
  }

  /** For a device that didn't answer: sends it nothing, so that no settings overwrite others that were never read. */
  away() {
    return new ConfigRpc(this.#services, this.deviceId, true);
  }

  /** Returns the reply unparsed. */
  async ask(method: string, params: JsonObject = {}, within = 15_000): Promise<unknown> {
    if (this.#isAway) throw new OrvantaError("Device is not connected", { status: 504 });
    return callDevice(this.#services.client, this.deviceId, {
      method,
      params,
      timeout: within,
      refusedBy: "settings",
    });
  }

  /** A reply that is no object counts as an empty one. */
  async call(method: string, params: JsonObject = {}): Promise<JsonObject> {
    return read.object(await this.ask(method, params));
  }

  /** A section as it came. `which` narrows it down: the `id` of a rule, an `offset` and a `limit`. */
  async getConfig(section: string, which: JsonObject = {}): Promise<unknown> {
    const reply = await this.ask("getConfig", { section, ...which });
    if (isEmptyReply(reply)) throw new DeviceRefusal({});
    return reply;
  }

  async getObject(section: string, which?: JsonObject): Promise<JsonObject> {
    return read.object(await this.getConfig(section, which));
  }

  /** Includes entries that aren't objects, so that the others keep their places. */
  async getEntries(section: string, listKey: string): Promise<readonly unknown[]> {
    return listInOrFail(await this.getConfig(section), listKey);
  }

  async getList(section: string, listKey: string): Promise<JsonObject[]> {
    return read.objects(await this.getEntries(section, listKey));
  }

  /**
   * For an offline device it offers to store the change until the device is back. Fails if people decline, or if that
   * fails.
   */
  async set(section: string, data: unknown, { mayKeep = true } = {}): Promise<Written> {
    try {
      await this.ask("setConfig", { section, data });
      return "saved";
    } catch (error) {
      if (!mayKeep || !isDeviceOffline(error)) throw error;
      if (await offerToKeep(this.#services.backend, this.deviceId, section, data)) return "kept";
      throw error;
    }
  }
}
