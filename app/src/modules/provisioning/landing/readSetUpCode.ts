import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";
import { type PanelClaim, parsePanelClaim } from "../panelClaim";
import { canBeClaimed, type ClaimKeys, type SetUpRequest } from "../SetUpRequest";

export type SetUpCode =
  | { readonly kind: "panel"; readonly claim: PanelClaim }
  | { readonly kind: "device"; readonly request: SetUpRequest }
  | { readonly kind: "label"; readonly keys: ClaimKeys; readonly serial: string }
  | { readonly kind: "useless"; readonly why: string };

/** What a scanned text asks for. */
export const readSetUpCode = (scanned: string): SetUpCode => {
  const claim = parsePanelClaim(scanned);
  if (claim) return { kind: "panel", claim };

  const code = readJson(scanned);
  if (!isObject(code)) return { kind: "useless", why: S.pvBadQr };
  const text = (key: string) => {
    const value = code[key];
    return typeof value === "string" || typeof value === "number" ? String(value) : "";
  };
  const keys = { deviceName: text("deviceName").trim(), deviceSecretKey: text("deviceSecretKey").trim() };
  const method = text("transport").trim();
  if (!method)
    return canBeClaimed(keys)
      ? { kind: "label", keys, serial: text("serial") || keys.deviceName }
      : { kind: "useless", why: S.pvNoMethod };

  const transport = method.toLowerCase();
  if (transport !== "ble" && transport !== "softap") return { kind: "useless", why: S.pvUnsupported(method) };
  if (!text("name")) return { kind: "useless", why: S.pvBadQr };
  return { kind: "device", request: { transport, name: text("name"), pop: text("pop"), ...keys } };
};
