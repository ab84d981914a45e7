import { S } from "@/generated/S";
import { agoText } from "./format";

/** How old a reading is; undefined while it still counts as live. */
export const ageText = (at: number | undefined, now: number, silentAfter = 120_000) =>
  at && now - at > silentAfter ? S.alUpdated(agoText(at, now)) : undefined;
