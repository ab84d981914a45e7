/*
 * Describes the `exprs` table of the `expr` section, with `formula` as text and `target_idx` as an
 * integer.
 */
import { slotTable } from "../frame/slotTable";
import { cfgInt, cfgStr } from "../frame/values";

export const expressionSettings = slotTable("expr", "exprs", (slot) => ({
  ...slot,
  formula: cfgStr(slot["formula"]),
  target_idx: cfgInt(slot["target_idx"]),
}));
