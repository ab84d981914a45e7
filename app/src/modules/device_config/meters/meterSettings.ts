import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgDouble, cfgInt, cfgStr } from "../frame/values";
import { addonFlags } from "./addonTypes";

/** While a slot is edited it carries the record that the device sent. */
export const withOriginal = (slot: JsonObject): JsonObject => ({ ...slot, original: slot });

const onTheWire = ({ original, ...slot }: JsonObject) => {
  const type = cfgInt(slot["type"]);
  const { hasPin, hasTransmitPin, hasAddress, hasCalibration } = addonFlags(type);
  // A field that went with its type goes back as it was, whatever had been typed into it.
  const { gpio, gpio2, addr, calibration } = read.object(original);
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

export const meterSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("addon", "rows")).map(withOriginal),
  write: (rpc: ConfigRpc, slots: JsonObject[]) => rpc.set("addon", slots.map(onTheWire)),
};
