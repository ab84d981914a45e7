import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { valueText } from "./transform";

/** What a device that took a command says of it, in its own words where it has any. */
export const replyMessage = (reply: unknown): string => {
  const words = isObject(reply)
    ? [reply["msg"], reply["message"], reply["error"], reply["reason"]]
    : [valueText(reply)];
  return (words.find((text) => read.trimmed(text)) as string | undefined) ?? S.avDone;
};
