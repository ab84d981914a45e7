/*
 * Defines how rows of the "gmod" section are written: keys not named here pass through, and
 * missing numbers get a default.
 */
import { slotTable } from "../frame/slotTable";
import { cfgDouble, cfgInt, cfgStr } from "../frame/values";

/** For a number that the device left out, or whose field was emptied. */
export const modbusDefaults = { slave: 1, reg: 0, interval_s: 10, tcpport: 502, scale: 1, offset: 0 };

/**
 * The port uses `||` because a 0 counts as missing there and becomes 502, whereas a register of 0
 * stays 0.
 */
export const modbusSettings = slotTable("gmod", "rows", (row) => ({
  ...row,
  name: cfgStr(row["name"]),
  host: cfgStr(row["host"]),
  slave: cfgInt(row["slave"], modbusDefaults.slave),
  reg: cfgInt(row["reg"], modbusDefaults.reg),
  interval_s: cfgInt(row["interval_s"], modbusDefaults.interval_s),
  tcpport: cfgInt(row["tcpport"]) || modbusDefaults.tcpport,
  scale: cfgDouble(row["scale"], modbusDefaults.scale),
  offset: cfgDouble(row["offset"], modbusDefaults.offset),
}));
