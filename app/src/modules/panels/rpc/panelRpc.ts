import { isObject, type JsonObject, type OrvantaClient } from "@kestrin/client";
import { fromBase64 } from "@/platform/files/base64";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal, isRefusal } from "@/utils/services/device/callDevice";
import { isFree, timeouts, type PanelMethod } from "./methods";

/** The panel refused, or the reply isn't that of a panel. */
export class PanelError extends DeviceRefusal {
  override name = "PanelError";
  readonly code: string;

  constructor(code: string) {
    super({});
    this.code = code;
  }
}

export const unwrapPanelReply = (reply: unknown): unknown => {
  if (isObject(reply) && !isRefusal(reply, "panel")) return "result" in reply ? reply["result"] : reply;
  throw new PanelError(read.asText(read.object(reply)["err"]) ?? "noAnswer");
};

export const isPacked = (value: unknown): value is { gzip: string; bytes: number } =>
  isObject(value) &&
  Object.keys(value).length === 2 &&
  typeof value["gzip"] === "string" &&
  typeof value["bytes"] === "number";

export const unpackPanelResult = async (value: unknown): Promise<unknown> => {
  if (!isPacked(value)) return value;
  const unpacked = new Blob([fromBase64(value.gzip)]).stream().pipeThrough(new DecompressionStream("gzip"));
  // Wrapped, because the engine reports a broken stream like a lost connection.
  return new Response(unpacked).json().catch((cause: unknown) => {
    throw new SyntaxError("The packed result can't be read", { cause });
  });
};

/** All calls to a panel go through here. It shows no messages: the caller reports the outcome. */
export const panelRpc = async (
  client: Pick<OrvantaClient, "getDeviceService">,
  deviceId: string,
  method: PanelMethod,
  params: JsonObject = {},
): Promise<unknown> => {
  const call = { method, params, timeout: timeouts[method], refusedBy: null, free: isFree(method) };
  const reply = await callDevice(client, deviceId, call);
  return unpackPanelResult(unwrapPanelReply(reply));
};
