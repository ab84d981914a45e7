import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** In the order in which they are sent. Switches are 1 for on. */
const defaults = {
  intelligent: 0,
  idle_min: 15,
  wake_vib: 1,
  tamper: 0,
  /** From 1, the most sensitive, to 10. */
  sensitivity: 5,
  tamper_sms: 0,
  /** Which of the tracker's six phone numbers. */
  sms_num: 1,
  /** The tracker's own: sent back as it was read. */
  flag: 0,
  siren_tamper: 0,
  siren_geo: 0,
};

export type TrackerConfig = Readonly<typeof defaults>;

export const readTrackerSection = (json: JsonObject) => ({
  config: Object.fromEntries(
    Object.entries(defaults).map(([key, usual]) => [key, read.integer(json[key]) ?? usual]),
  ) as TrackerConfig,
  sleeping: json["sleeping"] === true,
  armed: json["armed"] === true,
});
