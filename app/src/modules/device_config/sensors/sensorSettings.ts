/*
 * Reads the sensor table and turns edited slots back into what the device is sent, with numbers as
 * numbers.
 */
import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr, decimals, wholes } from "../frame/values";
import { sensorType } from "./sensorTypes";

/**
 * The slot is spread first so that the converted values replace the typed ones, and keys not named
 * here, such as `unit`, go back as they are.
 */
const toWire = (slot: JsonObject, before: JsonObject | undefined) => {
  const { hasPin, address } = sensorType(cfgInt(slot["type"]));
  return {
    ...slot,
    name: cfgStr(slot["name"]),
    // Wiring that the type doesn't have is saved unchanged, whatever was typed for another type.
    gpio: hasPin ? cfgInt(slot["gpio"]) : before?.["gpio"],
    addr: address ? cfgInt(slot["addr"]) : before?.["addr"],
    ...wholes(slot, ["samples", "polling_interval"]),
    ...decimals(slot, ["min_raw", "max_raw", "min_scaled", "max_scaled"]),
  };
};

/**
 * Slots are matched to their earlier state by position, so both lists must be in the same order.
 */
const allToWire = (slots: JsonObject[], before: JsonObject[]): JsonObject[] =>
  slots.map((slot, at) => toWire(slot, before[at]));

export const sensorSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("sensor", "sensors")),
  write: (rpc: ConfigRpc, slots: JsonObject[], before: JsonObject[]) =>
    rpc.set("sensor", allToWire(slots, before)),
};
