import type { OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";
import type { ZbCommand } from "./ZbCommand";
import { ZbStatus } from "./ZbStatus";

/** A device that carries a Zigbee radio. The app never speaks Zigbee itself. */
export class ZbGateway {
  /** Of its status. */
  readonly key: readonly string[];
  readonly id: string;
  readonly #client: OrvantaClient;

  constructor(client: OrvantaClient, deviceId: string) {
    this.key = ["zigbee", deviceId];
    this.#client = client;
    this.id = deviceId;
  }

  async status(): Promise<ZbStatus> {
    const call = { method: "getConfig", params: { section: "zigbee" }, timeout: 15_000, refusedBy: null };
    const reply = read.object(await callDevice(this.#client, this.id, call));
    // An empty reply must not pass for an empty network.
    if (reply["status"] !== "success") throw new DeviceRefusal(reply);
    return ZbStatus.fromJson(reply);
  }

  async send(params: ZbCommand): Promise<void> {
    await callDevice(this.#client, this.id, {
      method: "zigbee",
      params,
      timeout: 10_000,
      refusedBy: "usual",
    });
  }
}
