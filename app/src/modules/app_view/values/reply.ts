import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { valueText } from "./transform";

/** The message for the reply to an accepted command, in the device's own words if it has any. */
export const replyMessage = (reply: unknown): string => {
  const words = isObject(reply)
    ? [reply["msg"], reply["message"], reply["error"], reply["reason"]]
    : [valueText(reply)];
  return (words.find((text) => read.trimmed(text)) as string | undefined) ?? S.avDone;
};
