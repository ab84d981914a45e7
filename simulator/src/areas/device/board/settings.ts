import { type Part, record, table } from "./part";

const rows = (count: number, row: (id: number) => Record<string, unknown>) =>
  Array.from({ length: count }, (_, at) => ({ id: at + 1, ...row(at + 1) }));

/** The settings that a controller keeps for the app and that change nothing in this world. */
export const keptSettings = (): Part => ({
  sections: {
    pid: table(
      "pids",
      rows(2, (id) => ({
        enable: id === 1 ? 1 : 0,
        srcKind: 1,
        srcIdx: id,
        outDac: id,
        setpoint: 21.5,
        kp: 2,
        ki: 0.1,
        kd: 0,
        outMin: 0,
        outMax: 100,
        period_s: 5,
        invert: 0,
        pv: 21.3,
        out: 34,
      })),
    ),
    failsafe: table(
      "rules",
      rows(4, (id) => ({ enable: id === 1 ? 1 : 0, watch: 0, timeout_s: 120, output: id, value: 0 })),
    ),
    extdev: table(
      "devices",
      rows(1, () => ({ name: "Gate", ip: "192.168.1.41", port: 80, enable: 1, has_token: 1 })),
    ),
    notify_msg: table(
      "rows",
      rows(4, (id) => ({ text: id === 1 ? "The cold room door is open" : "", severity: 1 })),
    ),
    sms_control: table(
      "rows",
      rows(8, (id) => ({ message: `ON${id}` })),
    ),
    sms_notify: table(
      "rows",
      rows(8, () => ({ message: "" })),
    ),
    call_control: table(
      "rows",
      rows(8, (id) => ({ message: `${id}#` })),
    ),
    lora: table(
      "nodes",
      rows(1, () => ({ name: "Yard", room: "Yard", addr: 17 })),
    ),
    protocol_wiegand: table(
      "slots",
      rows(2, (id) => ({ enable: 0, name: `Reader ${id}`, d0_pin: -1, d1_pin: -1, bit_format: 26 })),
    ),
    page_acl: record({ page_acl: "monitor.html,ifttt.html", prod: 1 }),
    tuya: record({
      enable: 0,
      use_gprs: 0,
      region: 1,
      product_id: "",
      device_id: "",
      device_secret: "",
      bind_code: "",
    }),
    loxone: record({
      loxone_server_enable: 0,
      loxone_client_enable: 0,
      loxone_address: "",
      loxone_port: 7000,
      local_port: 7001,
      delimiter: ";",
    }),
    rs485_bridge: record({
      enable: 0,
      port: 26,
      baud_rate: 9600,
      serial_config: 0,
      running: 0,
      has_client: 0,
      bytes_in: 0,
      bytes_out: 0,
    }),
    protocol_general: record({
      kestrin_mqtt_enable: 1,
      http_enable: 1,
      mqtt_port: 1883,
      home_assistant_mqtt_port: 1883,
      tcp_server_port: 5000,
      udp_server_port: 5001,
      rs485_enable: 1,
      rs485_local_addr: 1,
      rs485_baud: 9600,
      rs485_databit: 3,
      rs485_stopbit: 1,
      rs232_baud: 9600,
      rs232_databit: 3,
      rs232_stopbit: 1,
    }),
  },
});
