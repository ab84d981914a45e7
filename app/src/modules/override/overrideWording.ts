/*
 * Puts overrides into words: the kinds, what happens at the end, a title derived from the raw
 * command, and the line that counts down. Titles go by the method's name and its parameters, and
 * get the number of an output through outputOf. The countdown takes the current time as an
 * argument, so the caller decides how often it changes.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";
import type { Override, OverrideKind } from "./OverrideApi";

export const kindName = (kind: OverrideKind): string =>
  ({ output: S.scKindOutput, flag: S.ovrFlag, dac: S.ovrKindLevel, siren: S.scKindSiren })[kind];

export const revertLine = (autoRevert: boolean, kind: OverrideKind): string => {
  if (!autoRevert) return S.ovrRevertNone;
  return kind === "dac" ? S.ovrRevertLevel : S.ovrRevertOpposite;
};

/** The number of the output that it switches, from 1. */
export const outputOf = (
  { method, params }: Pick<Override, "method" | "params">,
  capabilities: DeviceCapabilities | undefined,
): number | undefined => {
  const index = read.whole(read.numeric(params["index"]));
  // Being a const, this check also narrows index and capabilities in the line below.
  const isKnown = /output|relay|wled/i.test(method) && index !== undefined && capabilities;
  // Index 2 is output 3 with a base of 0, and output 2 with a base of 1.
  return isKnown ? index - capabilities.io_map.out_base + 1 : undefined;
};

/**
 * Describes the command of an override without a label. The command has the device's own number for the output, so the
 * description leaves the number out until the device's numbering is known.
 */
export const overrideTitle = (
  method: string,
  params: JsonObject,
  capabilities: DeviceCapabilities | undefined,
): string => {
  const number = (name: string) => read.whole(read.numeric(params[name]));
  const index = number("index");
  // Commands say "on" in different fields, as 1 or as true. Whatever doesn't match, a missing
  // value included, reads as off.
  const on = number("value") === 1 || number("on") === 1 || params["value"] === true;
  const name = method.toLowerCase();

  if (name === "setsiren") return on ? S.tmSirenOn : S.tmSirenOff;
  if (name.startsWith("setdac")) {
    const level = `${read.asText(params["value"]) ?? ""}%`;
    return index === undefined ? S.tmDacAny(level) : S.tmDac(index, level);
  }
  if (name.startsWith("setflag")) return `${S.ovrFlag} ${index ?? ""} · ${on ? S.lnOn : S.lnOff}`;
  // A method of no known kind is its own title, in its original spelling.
  if (!/output|relay|wled/.test(name)) return method;
  const output = outputOf({ method, params }, capabilities);
  if (output === undefined) return on ? S.tmOutAnyOn : S.tmOutAnyOff;
  return on ? S.tmOutOn(output) : S.tmOutOff(output);
};

export const remaining = (milliseconds: number): string => {
  const seconds = Math.trunc(milliseconds / 1000);
  const minutes = Math.trunc(seconds / 60);
  // Comes first so that a time already past, which is negative, isn't shown as seconds.
  if (seconds <= 0) return S.ovrExpiring;
  if (minutes < 1) return S.auDurS(seconds);
  // 95 s gives 1 min and 95 % 60 = 35 s.
  if (minutes < 60) return `${S.auDurM(minutes)} ${S.auDurS(seconds % 60)}`;
  return `${S.auDurH(Math.trunc(minutes / 60))} ${S.auDurM(minutes % 60)}`;
};

/** Packing line · goes back in 29 min 58 s */
export const countdownLine = ({ deviceName = S.ovrDevice, expiresAt, hasRevert }: Override, now: number) => {
  // Without an expiry there is nothing to count, and the time in the line stays empty.
  const left = expiresAt === undefined ? "" : remaining(expiresAt - now);
  return hasRevert ? S.ovrReverts(deviceName, left) : S.ovrEnds(deviceName, left);
};
