/*
 * Reads and writes the bridge's section of a device's configuration, and puts its reported state
 * into words.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgOn } from "../frame/values";

/** The firmware's own, not the 502 of Modbus. */
export const usualPort = 26;
export const usualBaudRate = 9600;

export const bridgeSettings = {
  read: (rpc: ConfigRpc) => rpc.getObject("rs485_bridge"),

  // Names its four keys instead of spreading the object, so reported state such as "running" or
  // "bytes_in" isn't sent back as a setting.
  write: (rpc: ConfigRpc, bridge: JsonObject) =>
    rpc.set("rs485_bridge", {
      enable: cfgInt(bridge["enable"]),
      port: cfgInt(bridge["port"], usualPort),
      baud_rate: cfgInt(bridge["baud_rate"], usualBaudRate),
      serial_config: cfgInt(bridge["serial_config"]),
    }),
};

/**
 * "running" is checked first: a stopped bridge reads as stopped, whatever "has_client" says.
 */
export const bridgeStatus = (bridge: JsonObject) => {
  if (!cfgOn(bridge["running"])) return S.cmStopped;
  if (!cfgOn(bridge["has_client"])) return S.dinRunningWaiting;
  return S.dinRunningClient(cfgInt(bridge["bytes_in"]), cfgInt(bridge["bytes_out"]));
};
