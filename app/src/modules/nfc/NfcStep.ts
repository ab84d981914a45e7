/*
 * Decides which device calls a tag may trigger and reduces an accepted one to a small step.
 * `NfcStep.of` checks the call, and `command` later builds a new request from the step alone, so
 * other params of the tag never reach the device. `nfcLabel` words the same step for people.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import type { DeviceCommand } from "@/modules/device/commandDevice";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { setCommand } from "@/modules/device/setCommand";
import * as read from "@/utils/read";

export interface NfcCall {
  readonly deviceId: string;
  readonly method: string;
  readonly params: JsonObject;
}

export type NfcKind = "output" | "flag" | "ir" | "rf";

/** One of the few actions that a tag may trigger. */
export interface NfcStep {
  readonly kind: NfcKind;
  /** The number of the output, flag or code, from 1. */
  readonly number: number;
  /** None for a toggle and for a code. */
  readonly value?: 0 | 1 | undefined;
}

const uuid = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

/**
 * Accepts whole numbers from 1 to 64. For example 0, 65, 1.5 and the text "3" all give undefined,
 * which refuses the tag.
 */
const stepAt = (number: unknown, step: Omit<NfcStep, "number">) =>
  typeof number === "number" && Number.isInteger(number) && number >= 1 && number <= 64
    ? { ...step, number }
    : undefined;

export const NfcStep = {
  of({ deviceId, method, params }: NfcCall): NfcStep | undefined {
    if (!uuid.test(deviceId)) return undefined;
    const { index, id, cmd } = params;
    // Only the set and toggle cases use this; "irrf" takes its kind from the params.
    const kind = method.endsWith("Output") ? "output" : "flag";
    switch (method) {
      case "setOutput":
      case "setFlag": {
        // A missing or other value is refused here, because a step without a value would mean a
        // toggle.
        const value = read.oneOf(params["value"], [0, 1]);
        return value === undefined ? undefined : stepAt(index, { kind, value });
      }
      case "toggleOutput":
      case "toggleFlag":
        // `index` wins if both are given. An `index` of 0 isn't replaced by `id`, but refused.
        return stepAt(index ?? id, { kind });
      case "irrf": {
        const band = read.oneOf(params["kind"], ["ir", "rf"]);
        // Both commands give the same step, which is sent as "send" later.
        return band && (cmd === "send" || cmd === "transmit") ? stepAt(id, { kind: band }) : undefined;
      }
      default:
        return undefined;
    }
  },

  // `on` decides, not the step's own value, so the state of a toggle must be read first. For a
  // code `on` has no effect.
  command: ({ kind, number }: NfcStep, on: boolean, capabilities?: DeviceCapabilities): DeviceCommand =>
    kind === "output" || kind === "flag"
      ? setCommand(kind, number, on, capabilities)
      : { call: { method: "irrf", params: { kind, cmd: "send", id: number } } },
};

export const nfcLabel = ({ kind, number, value }: NfcStep, channelName?: string): string => {
  if (kind === "ir") return S.nfwSendIr(number);
  if (kind === "rf") return S.nfwSendRf(number);
  // Undefined is tested before truthiness, otherwise 0 and a toggle would both read as "off".
  const pick = <T>(off: T, on: T, toggle: T) => (value === undefined ? toggle : value ? on : off);
  if (kind === "flag") return pick(S.nfwFlagOff, S.nfwFlagOn, S.nfwFlagToggle)(number);
  return channelName
    ? pick(S.nflNamedOff, S.nflNamedOn, S.nflNamedToggle)(channelName)
    : pick(S.nfwOutOff, S.nfwOutOn, S.nfwOutToggle)(number);
};
