import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { isRefusal } from "@/utils/services/device/callDevice";
import { valueText } from "./transform";

export const replyRefuses = (reply: unknown): boolean => isRefusal(reply, "tile");

const says = (text: unknown): text is string => typeof text === "string" && text.trim() !== "";

/** What became of a command, in the device's own words where it has any. */
export const replyMessage = (reply: unknown, ok: boolean): string => {
  const standard = ok && !replyRefuses(reply) ? S.avDone : S.avNotAccepted;
  if (!isObject(reply)) return [valueText(reply)].find(says) ?? standard;
  const words = [reply["msg"], reply["message"], reply["error"], reply["reason"]].find(says);
  return words ?? (reply["status"] === "success" ? S.avDone : standard);
};
