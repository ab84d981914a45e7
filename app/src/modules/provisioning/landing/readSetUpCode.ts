/*
 * Turns a scanned text into one of four meanings: a panel to claim, a device to set up, a label to
 * claim by, or a useless code with the reason to show. A panel's link is tried first, then the
 * text is read as JSON, where the transport decides between device and label.
 */
import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";
import { type PanelClaim, parsePanelClaim } from "../panelClaim";
import { canBeClaimed, type Label, type SetUpRequest } from "../SetUpRequest";

export type SetUpCode =
  | { readonly kind: "panel"; readonly claim: PanelClaim }
  | { readonly kind: "device"; readonly request: SetUpRequest }
  | { readonly kind: "label"; readonly label: Label }
  | { readonly kind: "useless"; readonly why: string };

/**
 * Missing fields become empty texts, so callers needn't check for undefined. The name isn't
 * trimmed here, because the Bluetooth search compares it exactly.
 */
const fieldsOf = (scanned: string) => {
  const code = readJson(scanned);
  if (!isObject(code)) return undefined;
  const text = (key: string) => read.asText(code[key]) ?? "";
  return {
    transport: text("transport").trim(),
    name: text("name"),
    pop: text("pop"),
    serial: text("serial"),
    keys: { deviceName: text("deviceName").trim(), deviceSecretKey: text("deviceSecretKey").trim() },
  };
};

/** Any code with both keys serves as a label, whatever else it says. */
export const readLabel = (scanned: string): Label | undefined => {
  const code = fieldsOf(scanned);
  // Without a serial of its own, a label for "KS1-2004" gets that device name as its serial.
  return code && canBeClaimed(code.keys)
    ? { ...code.keys, serial: code.serial || code.keys.deviceName }
    : undefined;
};

const useless = (why: string): SetUpCode => ({ kind: "useless", why });

/** What a scanned text asks for. */
export const readSetUpCode = (scanned: string): SetUpCode => {
  const claim = parsePanelClaim(scanned);
  if (claim) return { kind: "panel", claim };

  const code = fieldsOf(scanned);
  if (!code) return useless(S.pvBadQr);
  // Without a transport the code can't start a set-up, but may still be a label. With one, it is a
  // device even if both keys are there.
  if (!code.transport) {
    const label = readLabel(scanned);
    return label ? { kind: "label", label } : useless(S.pvNoMethod);
  }
  const { name, pop, keys } = code;
  // Compared in lower case, while the message below quotes the transport as it was scanned.
  const transport = read.oneOf(code.transport.toLowerCase(), ["ble", "softap"]);
  if (!transport) return useless(S.pvUnsupported(code.transport));
  return name ? { kind: "device", request: { transport, name, pop, ...keys } } : useless(S.pvBadQr);
};
