/*
 * Sends a typed command to a device and turns whatever happens into a text and a failed flag. The
 * parameters are parsed first, then the request goes out one way or two ways, and errors are put
 * into words instead of being thrown.
 */
import type { OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { inItsWords, sayWhy } from "@/utils/services/failure/whyNotDone";
import { isRefusal } from "@/utils/services/device/callDevice";
import { serverNow } from "@/utils/serverTime";

export interface Command {
  readonly method: string;
  /** JSON as it was typed. */
  readonly params: string;
  readonly twoWay: boolean;
  /** The platform stores it while the device is offline. */
  readonly persistent: boolean;
  /**
   * In minutes; it counts only when the command is persistent.
   */
  readonly expiryMin: number;
}

export const newCommand: Command = {
  method: "setValue",
  params: '{\n  "key": "value"\n}',
  twoWay: false,
  persistent: false,
  expiryMin: 30,
};

export interface Outcome {
  readonly text: string;
  readonly failed: boolean;
}

/**
 * In milliseconds. The request itself may take 5 seconds more, 15000 in all.
 */
const timeout = 10_000;
/** Longer than the platform's own timeout, so that its answer still arrives. */
const config = { answerWithin: timeout + 5000 };

/** Never fails: a failure is part of the outcome. */
export const sendCommand = async (
  client: OrvantaClient,
  deviceId: string,
  command: Command,
): Promise<Outcome> => {
  const { method, twoWay, persistent, expiryMin } = command;
  // Blank parameters are sent as an empty object and don't count as bad JSON.
  const params = command.params.trim() ? readJson(command.params) : {};
  // Returns before the request, so a typing mistake never reaches the device.
  if (params === undefined) return { text: S.schBadJson, failed: true };
  // The expiry is a moment and not a duration, reckoned from the server's time: 30 minutes add
  // 1800000 milliseconds. Without persistence both fields are left out of the body.
  const body = {
    method: method.trim(),
    params,
    timeout,
    ...(persistent && { persistent, expirationTime: serverNow() + expiryMin * 60_000 }),
  };
  const devices = client.getDeviceService();
  try {
    if (twoWay) {
      const reply = await devices.handleTwoWayDeviceRPCRequest(deviceId, body, config);
      // An undefined reply is shown as null, since JSON.stringify would give no text for it. An
      // answer can still be a refusal, which counts as failed.
      return { text: S.schReply(JSON.stringify(reply ?? null)), failed: isRefusal(reply, "usual") };
    }
    await devices.handleOneWayDeviceRPCRequest(deviceId, body, config);
    return { text: persistent ? S.schQueued : S.schSent, failed: false };
  } catch (error) {
    const why = (cause: unknown) => S.schFailed(inItsWords(cause));
    // If the command may have been carried out despite the error, the text says so, as sending it
    // again could do it twice.
    return { text: mayBeDone(error) ? S.cmMaybeDone : sayWhy(error, why), failed: true };
  }
};
