/*
 * Reads the add-on slots for the hub's page and writes them back whole, with keys it doesn't name
 * passed through. A save pairs each edited slot with the one read before by its place in the list,
 * so both lists must keep the same order.
 */
import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgDouble, cfgInt, cfgStr } from "../frame/values";
import { addonFlags } from "./addonTypes";

const onTheWire = (slot: JsonObject, before: JsonObject = {}) => {
  const type = cfgInt(slot["type"]);
  const { hasPin, hasTransmitPin, hasAddress, hasCalibration } = addonFlags(type);
  // A field that the type doesn't have is saved unchanged, whatever was typed into it.
  const { gpio, gpio2, addr, calibration } = before;
  // The spread comes first so that the fields below replace what was edited. With type 8, for
  // instance, only the address comes from the form.
  return {
    ...slot,
    gpio: hasPin ? cfgInt(slot["gpio"]) : gpio,
    gpio2: hasTransmitPin ? cfgInt(slot["gpio2"]) : gpio2,
    addr: hasAddress ? cfgInt(slot["addr"], 1) : addr,
    calibration: hasCalibration ? cfgDouble(slot["calibration"]) : calibration,
    type,
    name: cfgStr(slot["name"]),
  };
};

const allOnTheWire = (slots: JsonObject[], before: JsonObject[]): JsonObject[] =>
  slots.map((slot, at) => onTheWire(slot, before[at]));

export const meterSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("addon", "rows")),
  write: (rpc: ConfigRpc, slots: JsonObject[], before: JsonObject[]) =>
    rpc.set("addon", allOnTheWire(slots, before)),
};
