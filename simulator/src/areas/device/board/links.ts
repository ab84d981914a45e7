import { isRecord, type JsonRecord } from "../../../json";
import { SECOND } from "../signals";
import { type Circuit, type Part, record, type Section, table, whole } from "./part";

/** Settings, and additional values that the board reports. */
function reporting(settings: JsonRecord, report: () => JsonRecord): Section {
  const kept = record(settings);
  return { read: (params) => ({ ...kept.read(params), ...report() }), write: (data) => kept.write(data) };
}

/** The cloud hands out a bind code once it knows the device. */
function tuya({ seed }: Circuit): Section {
  const link = { enable: 0, use_gprs: 0, region: 1, product_id: "", device_id: "", device_secret: "" };
  const isKnown = () => link.enable === 1 && link.product_id && link.device_id && link.device_secret;
  const code = String(Math.abs(Math.trunc(seed)) % 1e6).padStart(6, "0");
  return reporting(link, () => ({ bind_code: isKnown() ? `TY${code}` : "" }));
}

/** A Modbus tool at the standard port polls one register a second. At any other port there is no client. */
function serialBridge({ clock, since }: Circuit): Section {
  const bridge = { enable: 1, port: 26, baud_rate: 9600, serial_config: 0 };
  return reporting(bridge, () => {
    const hasClient = bridge.enable === 1 && bridge.port === 26;
    const polls = hasClient ? 600 + Math.floor((clock.now() - since) / SECOND) : 0;
    return {
      running: bridge.enable,
      has_client: Number(hasClient),
      bytes_in: 8 * polls,
      bytes_out: 7 * polls,
    };
  });
}

/** The slots in a write that have a name or an address. The board drops the others. */
export function filledSlots(data: unknown, address: "ip" | "host"): JsonRecord[] {
  if (!isRecord(data) || !Array.isArray(data.devices)) throw new Error("No list of devices");
  return data.devices.filter(isRecord).filter((slot) => slot.name || slot[address]);
}

/** Other devices that this one controls. A token can be written, but never read. */
function linkedUnits(): Section {
  let units: JsonRecord[] = [
    { id: 1, name: "Gate", ip: "192.168.1.141", port: 80, enable: 1, token: "gate" },
  ];
  const tokenOf = (id: unknown) => units.find((unit) => whole(unit.id) === whole(id))?.token;
  return {
    read: () => ({ devices: units.map(({ token, ...unit }) => ({ ...unit, has_token: token ? 1 : 0 })) }),
    write(data) {
      units = filledSlots(data, "ip").map((unit) => ({ ...unit, token: unit.token ?? tokenOf(unit.id) }));
    },
  };
}

/** The connections of a controller to other systems, by wire and by radio. */
export const links = (circuit: Circuit, serial: string): Part => ({
  sections: {
    protocol_general: record({
      kestrin_mqtt_enable: 1,
      home_assistant_mqtt_enable: 1,
      home_assistant_mqtt_auto_discovery: 1,
      home_assistant_mqtt_device_name: serial,
      home_assistant_mqtt_address: "192.168.1.10",
      home_assistant_mqtt_port: 1883,
      home_assistant_mqtt_username: "plant",
      home_assistant_mqtt_password: `broker-${serial}`,
      mqtt_enable: 0,
      mqtt_port: 1883,
      http_enable: 1,
      http_secret: `api-${serial}`,
      tcp_server_enable: 0,
      tcp_server_port: 5000,
      tcp_client_enable: 0,
      udp_server_enable: 0,
      udp_server_port: 5001,
      udp_client_enable: 0,
      rs485_enable: 1,
      rs485_protocol: 0,
      rs485_local_addr: 1,
      rs485_baud: 9600,
      rs485_databit: 3,
      rs485_stopbit: 1,
      rs485_parity: 0,
      rs232_enable: 0,
      rs232_baud: 9600,
      rs232_databit: 3,
      rs232_stopbit: 1,
      rs232_parity: 0,
    }),
    tuya: tuya(circuit),
    loxone: record({
      loxone_server_enable: 0,
      loxone_client_enable: 0,
      loxone_address: "",
      loxone_port: 7000,
      local_port: 7001,
      delimiter: ";",
    }),
    rs485_bridge: serialBridge(circuit),
    lora: table("nodes", [
      { id: 1, name: "Yard", room: "Yard", addr: 17 },
      { id: 2, name: "Water tower", room: "Roof", addr: 18 },
    ]),
    protocol_wiegand: table("slots", [
      { id: 1, enable: 1, name: "Staff door", d0_pin: 32, d1_pin: 33, bit_format: 26 },
      { id: 2, enable: 0, name: "", d0_pin: -1, d1_pin: -1, bit_format: 26 },
    ]),
    extdev: linkedUnits(),
    page_acl: record({
      page_acl: "monitor.html,network_setting.html,input_setting.html,output_setting.html,ifttt.html",
      prod: 1,
    }),
  },
});
