import type { OrvantaClient } from "@kestrin/client";
import { perStay } from "@/utils/services/account/perStay";
import { fetchAttribute } from "@/utils/services/device/fetchAttribute";
import { DeviceCapabilities } from "./DeviceCapabilities";

type Client = Pick<OrvantaClient, "getAttributeService">;

/** @public What each device reports about its abilities, cached until the user, the site or the server changes. */
export class DeviceCapsStore {
  static readonly instance = perStay(({ client }: { client: Client }) => new DeviceCapsStore(client));

  readonly #client: Client;
  readonly #known = new Map<string, Promise<DeviceCapabilities | undefined>>();
  readonly #told = new Map<string, DeviceCapabilities>();

  constructor(client: Client) {
    this.#client = client;
  }

  /**
   * Undefined for a device that reports nothing. Fails if the answer is unknown: for callers that switch or save by
   * it. `share` is for a view of many devices: a request for all, after which only those without an answer are asked.
   */
  load(deviceId: string, share?: () => Promise<DeviceCapabilities | null | undefined>) {
    const known = this.#known.get(deviceId);
    if (known) return known;
    const alone = () =>
      fetchAttribute(this.#client, deviceId, "device_info").then(DeviceCapabilities.tryParse);
    const asked = share ? share().then((told) => told ?? alone()) : alone();
    this.#known.set(deviceId, asked);
    asked.then(
      (told) => this.#known.get(deviceId) === asked && told && this.#told.set(deviceId, told),
      () => this.#known.get(deviceId) === asked && this.forget(deviceId),
    );
    return asked;
  }

  /** The same for display only: also undefined after a failure. */
  of(deviceId: string): Promise<DeviceCapabilities | undefined> {
    return this.load(deviceId).catch(() => undefined);
  }

  /** The last known answer, otherwise the standard, for callers that can't ask now. */
  lastOf(deviceId: string): DeviceCapabilities {
    return this.#told.get(deviceId) ?? DeviceCapabilities.standard;
  }

  /** Call this after a set-up or a firmware update, which may add abilities. */
  forget(deviceId: string) {
    this.#known.delete(deviceId);
  }

  clear() {
    this.#told.clear();
    this.#known.clear();
  }
}
