import { showErrorNotification, showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { perStay } from "@/utils/services/account/perStay";
import { canBeClaimed, type ClaimKeys } from "../SetUpRequest";
import { claim } from "./claim";
import { ClaimApi } from "./ClaimApi";
import { claimPatiently } from "./claimPatiently";

const openClaims = "claims";
const week = 7 * 24 * 60 * 60_000;

/** No page is waiting, and the device may be without internet or power for hours. */
const unhurried = { claimEvery: 60_000, claimFor: week };

const readKept = (kept: unknown): ClaimKeys[] =>
  read
    .objects(kept)
    .map((one) => ({
      deviceName: read.text(one["deviceName"]) ?? "",
      deviceSecretKey: read.text(one["deviceSecretKey"]) ?? "",
      label: read.text(one["label"]) ?? "",
    }))
    .filter(canBeClaimed);

/**
 * Devices that have received a Wi-Fi password, but aren't claimed yet. Their hotspot is gone, so a device would stay
 * unclaimed if the app ended in between. The password itself is never stored.
 */
export class OpenClaims {
  static readonly instance = perStay((services: Services) => new OpenClaims(services));

  /** Names the devices that can't be claimed any more, because their codes are deleted with the account's data. */
  static tellLost(kept: unknown) {
    const names = readKept(kept).map(({ deviceName }) => deviceName);
    if (names.length > 0) showErrorNotification(S.pvClaimLost(names.join(", ")), 15_000);
  }

  readonly #services: Services;
  readonly #open = new Map<string, ClaimKeys>();
  readonly #claiming = new Map<string, Promise<void>>();

  constructor(services: Services) {
    this.#services = services;
  }

  async add({ deviceName, deviceSecretKey, label = "" }: ClaimKeys) {
    this.#take(await this.#services.unfinished.left(openClaims));
    this.#open.set(deviceName, { deviceName, deviceSecretKey, label });
    await this.#keep();
  }

  async settle({ deviceName }: ClaimKeys) {
    if (this.#open.delete(deviceName)) await this.#keep();
  }

  /**
   * Claims what a page or an earlier run of the app has left open. Rejects if some remain, so that the next start
   * retries.
   */
  async finish(kept?: unknown) {
    this.#take(kept);
    const claims = [...this.#open.values()].map((keys) => {
      const claiming = this.#claiming.get(keys.deviceName) ?? this.#claim(keys);
      this.#claiming.set(keys.deviceName, claiming);
      return claiming;
    });
    await Promise.all(claims);
    if (this.#open.size > 0) throw new Error("A device that was set up isn't claimed yet");
  }

  async #claim(keys: ClaimKeys) {
    const { deviceName, label } = keys;
    // The next account must not get this one's devices.
    const signal = this.#services.client.stay;
    try {
      await claimPatiently(() => claim(this.#services, keys), unhurried, signal);
      showSnack(S.claimLabelAdded(label || deviceName));
    } catch (error) {
      if (signal.aborted) return;
      this.#claiming.delete(deviceName);
      if (!ClaimApi.isFinal(error)) return;
      showErrorNotification(`${deviceName}: ${ClaimApi.why(error)}`);
    }
    this.#claiming.delete(deviceName);
    await this.settle(keys);
  }

  #take(kept: unknown) {
    for (const keys of readKept(kept)) this.#open.set(keys.deviceName, keys);
  }

  #keep() {
    const { unfinished } = this.#services;
    const open = [...this.#open.values()];
    return open.length > 0 ? unfinished.keep(openClaims, open, week) : unfinished.done(openClaims);
  }
}
