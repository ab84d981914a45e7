/*
 * Reads and writes the protocol_general section for the form. Settings without a field on the page
 * stay in the draft and go back with the rest on save.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

const texts = [
  "home_assistant_mqtt_device_name",
  "home_assistant_mqtt_address",
  "home_assistant_mqtt_username",
  "home_assistant_mqtt_password",
  "mqtt_address",
  "mqtt_username",
  "mqtt_password",
  "mqtt_client_id",
  "http_secret",
  "tcp_client_remote_address",
  "udp_client_remote_address",
];

const numbers = [
  "home_assistant_mqtt_port",
  "mqtt_port",
  "tcp_server_port",
  "tcp_client_remote_port",
  "udp_server_port",
  "udp_client_remote_port",
  "rs485_local_addr",
];

export const protocolSettings = {
  async read(this: void, rpc: ConfigRpc): Promise<JsonObject> {
    // These two describe the reply and are no settings. They must go before the check for
    // emptiness, since a reply with nothing else would pass it.
    const { status: _, section: __, ...settings } = await rpc.getObject("protocol_general");
    // Every controller has settings. A save based on an empty reply would erase the real ones.
    if (Object.keys(settings).length === 0) throw new DeviceRefusal({ msg: S.dprCouldNotLoad });
    return settings;
  },

  // Later spreads win, so the converted texts and numbers replace the raw ones. A listed key that
  // the draft lacks is still sent, as what cfgStr or cfgInt makes of undefined.
  write: (rpc: ConfigRpc, settings: JsonObject) =>
    rpc.set("protocol_general", {
      ...settings,
      ...Object.fromEntries(texts.map((key) => [key, cfgStr(settings[key])])),
      ...Object.fromEntries(numbers.map((key) => [key, cfgInt(settings[key])])),
    }),
};
