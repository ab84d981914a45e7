import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { ConfigRpc } from "../../frame/ConfigRpc";
import { cfgDouble, cfgInt, cfgStr } from "../../frame/values";
import { addonFlags } from "../addonTypes";

/** What the fields start from where the device sent nothing. The calibration is in hundredths. */
export const startsFrom = { addr: 1, calibration: 100 };

/** While a slot is edited it carries the record that the device sent. */
const withOriginal = (slot: JsonObject): JsonObject => ({ ...slot, original: slot });

const onTheWire = (slot: JsonObject, at: number) => {
  const original = read.object(slot["original"]);
  const type = cfgInt(slot["type"]);
  const { hasAddress, hasCalibration } = addonFlags(type);
  const whole = (key: string, missing = 0) => cfgInt(slot[key] ?? missing, cfgInt(original[key]));
  return {
    id: cfgInt(slot["id"], at + 1),
    name: cfgStr(slot["name"]).trim(),
    type,
    enable: cfgInt(slot["enable"]),
    addr: whole("addr", hasAddress ? startsFrom.addr : 0),
    gpio: whole("gpio"),
    gpio2: whole("gpio2"),
    unit: cfgInt(slot["unit"]),
    // Not cut to a whole number: the hub's page writes a factor such as 1.05 here.
    calibration: cfgDouble(
      slot["calibration"] ?? (hasCalibration ? startsFrom.calibration : 0),
      cfgDouble(original["calibration"]),
    ),
  };
};

export const energyMeterSettings = {
  read: async (rpc: ConfigRpc) => (await rpc.getList("addon", "data")).map(withOriginal),
  write: (rpc: ConfigRpc, slots: JsonObject[]) => rpc.set("addon", slots.map(onTheWire)),
};
