import type { OrvantaClient } from "@kestrin/client";
import type { Order } from "@/core/data/useAction";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";
import { thing } from "@/utils/services/device/thing";
import { anyDevice, type ZbCommand } from "./ZbCommand";
import { ZbStatus, type ZbDevice } from "./ZbStatus";
import { displayName, terms } from "./zigbeeWording";

/** A device that carries a Zigbee radio. The app never speaks Zigbee itself. */
export class ZbGateway {
  /** The query key of its status. */
  readonly key: readonly string[];
  readonly #id: string;
  readonly #client: OrvantaClient;
  #devices: readonly ZbDevice[] = [];

  constructor(client: OrvantaClient, deviceId: string) {
    this.key = ["zigbee", deviceId];
    this.#client = client;
    this.#id = deviceId;
  }

  async status(): Promise<ZbStatus> {
    const call = { method: "getConfig", params: { section: "zigbee" }, timeout: 15_000, refusedBy: null };
    const reply = read.object(await callDevice(this.#client, this.#id, call));
    // An empty reply must not pass for an empty network.
    if (reply["status"] !== "success") throw new DeviceRefusal(reply);
    const status = ZbStatus.fromJson(reply);
    this.#devices = status.devices;
    return status;
  }

  /** Where a command belongs in the queue. */
  order({ to, stops, once, params }: ZbCommand): Order {
    const device = this.#devices.find(({ id }) => id === params["id"]);
    const name = device ? displayName(device) : terms.zigbee;
    return { to: thing(this.#id, to), stops, once, each: to === anyDevice, name, does: params };
  }

  async send({ params, free }: ZbCommand): Promise<void> {
    await callDevice(this.#client, this.#id, {
      method: "zigbee",
      params,
      timeout: 10_000,
      refusedBy: "usual",
      free,
    });
  }
}
