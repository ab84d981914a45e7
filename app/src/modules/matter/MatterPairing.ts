import type { OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";

export interface MatterPairing {
  /** False for a device with the HomeKit firmware. */
  readonly isMatter: boolean;
  readonly state: "stopped" | "ready" | "commissioned";
  /** The code to type in, as the device sent it. */
  readonly code: string;
  /** The content of the QR code. */
  readonly qr: string;
}

const states = ["stopped", "ready", "commissioned"] as const;

export const readPairing = async (client: OrvantaClient, deviceId: string): Promise<MatterPairing> => {
  const call = { method: "homekit", params: { action: "get" }, timeout: 12_000, refusedBy: null };
  const reply = read.object(await callDevice(client, deviceId, call));
  if (reply["status"] !== "success") throw new DeviceRefusal(reply);
  return {
    isMatter: reply["fabric"] === "matter",
    state: states[read.whole(reply["homekit_status"]) ?? 0] ?? "stopped",
    code: read.text(reply["homekit_active_pin"]) ?? "",
    qr: read.text(reply["matter_qr"]) ?? "",
  };
};

/** Eleven digits are grouped as on Matter's labels. Any other code stays as it is. */
export const formatCode = (code: string): string =>
  /^(\d{4})(\d{3})(\d{4})$/.exec(code.replaceAll(/\D/g, ""))?.slice(1).join("-") ?? code;
