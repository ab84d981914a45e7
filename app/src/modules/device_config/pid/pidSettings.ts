/*
 * Defines how PID blocks are written: the listed fields as numbers, the rest as it came.
 */
import { slotTable } from "../frame/slotTable";
import { decimals, wholes } from "../frame/values";

export const pidSettings = slotTable("pid", "pids", (block) => ({
  ...block,
  ...wholes(block, ["srcIdx", "outDac", "period_s"]),
  ...decimals(block, ["setpoint", "kp", "ki", "kd", "outMin", "outMax"]),
}));
