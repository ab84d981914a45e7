/*
 * Describes the table of failsafe rules, with 120 seconds as the fallback for `timeout_s`.
 */
import { slotTable } from "../frame/slotTable";
import { cfgInt } from "../frame/values";

/** Seconds. */
export const usualWait = 120;

export const failsafeSettings = slotTable("failsafe", "rules", (rule) => ({
  ...rule,
  timeout_s: cfgInt(rule["timeout_s"], usualWait),
  output: cfgInt(rule["output"]),
}));
