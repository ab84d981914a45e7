import type { JsonObject } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import type { LanControlService } from "@/modules/device/lan/LanControlService";
import { callDevice, isFinal } from "@/utils/services/device/callDevice";

export interface LinkNeeds {
  readonly client: Pick<Services["client"], "getDeviceService">;
  readonly cloudStatus: Pick<Services["cloudStatus"], "reportFailure">;
  readonly lan: Pick<LanControlService, "mirror">;
  /** A command went by the local network, for the first time. */
  readonly onLocal: () => void;
}

const timeout = 5000;

/** The page's one road to its device: through the platform and, when that fails, in the local network. */
export class DeviceLink {
  readonly id: string;
  /** How the device numbers its outputs, once that is known. */
  capabilities: DeviceCapabilities | undefined;
  readonly #needs: LinkNeeds;
  #wasLocal = false;

  constructor(needs: LinkNeeds, id: string) {
    this.#needs = needs;
    this.id = id;
  }

  /** Fails when the device says no or nothing. What isn't wished any more by then goes no second way. */
  async rpc(method: string, params: JsonObject = {}, isWished = () => true): Promise<unknown> {
    const reply = await this.#byPlatform(method, params).catch((error: unknown) => {
      if (!isWished()) throw error;
      return this.#locally(method, params, error);
    });
    if (reply == null || reply === "") throw new Error("The device gave no answer");
    return reply;
  }

  async #byPlatform(method: string, params: JsonObject) {
    const { client } = this.#needs;
    return callDevice(client, this.id, { method, params, timeout, refusedBy: "usual" });
  }

  async #locally(method: string, params: JsonObject, error: unknown) {
    const { cloudStatus, lan, onLocal } = this.#needs;
    if (isFinal(error)) throw error;
    cloudStatus.reportFailure();
    const reply = await lan.mirror(this.id, method, params, this.capabilities ?? DeviceCapabilities.standard);
    if (!reply) throw error;
    if (!this.#wasLocal) onLocal();
    this.#wasLocal = true;
    return reply;
  }
}
