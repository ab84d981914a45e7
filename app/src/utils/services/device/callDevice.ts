import { isObject, type JsonObject, type OrvantaClient, type RpcRequest } from "@kestrin/client";
import * as read from "@/utils/read";
import { failureOf, isDeviceNo, isMissing } from "../failure/failureOf";
import { DeviceRefusal } from "./DeviceRefusal";

export { DeviceRefusal };

/** The user lacks the right or the device, or isn't signed in any more. */
export const isDenied = (error: unknown): boolean => isMissing(error) || failureOf(error).status === 401;

/** A refusal isn't tried again over another connection. */
export const isFinal = (error: unknown): boolean =>
  isDeviceNo(error) || isDenied(error) || failureOf(error).kind === "held";

type Rule = (reply: JsonObject) => boolean;

/**
 * What counts as a refusal: firmware, panels and tags differ in that, and a success that is taken for a refusal
 * switches a machine twice. A reply that says neither is a success: most firmware just answers with what was asked for.
 */
export const refusals = {
  /** Outputs, lights and whatever else a device does or tells. */
  usual: ({ status, success }) =>
    (typeof status === "string" && !/^(success|ok|done|accepted)$/i.test(status)) || success === false,
  settings: ({ status, success }) => (status != null && status !== "success") || success === false,
  pump: ({ status }) => status !== "success",
  tile: ({ status }) => typeof status === "string" && status !== "success",
  tag: ({ status }) => status === "error",
  panel: ({ ok }) => ok === false,
} satisfies Record<string, Rule>;

export const isRefusal = (reply: unknown, by: keyof typeof refusals): boolean =>
  refusals[by](read.object(reply));

export interface DeviceCall extends Partial<RpcRequest> {
  readonly method: string;
  /** Null for a caller who reads the refusal itself. */
  readonly refusedBy: keyof typeof refusals | null;
  /** Needs no PIN at a wall. By default that holds for questions only. */
  readonly free?: boolean;
}

/** All firmware names questions like this. */
const isQuestion = (method: string, params: unknown) =>
  method.startsWith("get") || (isObject(params) && params["action"] === "get");

/** These tell how a call went, and nothing of the settings that it asked for. */
const aboutTheCall = ["status", "success", "msg", "message", "section"];

/**
 * Whether a reply lacks the settings that were asked for, as `{"status":"success"}` and `{"data":{}}` do. Taken for
 * settings, the next save would put defaults over the real ones.
 */
export const isEmptyReply = (reply: unknown): boolean =>
  isObject(reply)
    ? Object.entries(reply).every(
        ([key, value]) => aboutTheCall.includes(key) || (key === "data" && isEmptyReply(value)),
      )
    : !Array.isArray(reply);

/** The platform has a timeout of its own for the device. We wait this much longer for it to report that. */
const wayThereAndBack = 5000;

/**
 * Asks a device through the platform and gives its reply. Fails with a `DeviceRefusal` when it says no, and with
 * the platform's error when it can't be asked. Nothing is shown: the caller tells what became of it.
 */
export const callDevice = async (
  client: Pick<OrvantaClient, "getDeviceService">,
  deviceId: string,
  { params = {}, timeout = 8000, refusedBy, method, free = isQuestion(method, params), ...rest }: DeviceCall,
): Promise<unknown> => {
  const call = { ...rest, method, params, timeout };
  const config = { answerWithin: timeout + wayThereAndBack, free };
  const reply = await client.getDeviceService().handleTwoWayDeviceRPCRequest(deviceId, call, config);
  if (refusedBy && isRefusal(reply, refusedBy)) throw new DeviceRefusal(read.object(reply));
  return reply;
};
