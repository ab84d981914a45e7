/*
 * Holds one edit for each page that links a device with other systems. The values in `sent` that
 * nobody typed, such as a baud rate or a neighbouring port, show that saving one field carries the
 * rest of its section along.
 */
import { expect } from "@playwright/test";
import { rows, type Edits } from "./Edit";

/**
 * Some entries differ from the usual pattern. `protocols` expects the blank at the end to be gone
 * and has its own message. `webPages` has no `type`, so "Loops" is pressed and its page has to
 * come last in the list. `wled` needs another device, and `homekit` another method, whose
 * parameters have no `section`.
 */
export const linkEdits: Edits = {
  protocols: {
    card: "Home Assistant",
    field: "Broker address",
    // Keyboards add a blank when they complete a word.
    type: "broker.local ",
    sent: {
      section: "protocol_general",
      data: { home_assistant_mqtt_address: "broker.local", mqtt_address: "", rs232_baud: 9600 },
    },
    done: "Protocol settings saved.",
  },
  tuya: {
    field: "Device secret",
    type: "k3y",
    sent: { section: "tuya", data: { device_secret: "k3y", region: 1 } },
  },
  loxone: {
    field: "Miniserver port",
    type: "7100",
    sent: { section: "loxone", data: { loxone_port: 7100, local_port: 7001, delimiter: ";" } },
  },
  bridge: {
    field: "TCP port",
    type: "502",
    sent: { section: "rs485_bridge", data: { enable: 1, port: 502, baud_rate: 9600, serial_config: 0 } },
  },
  lora: {
    card: "LoRa 2",
    field: "Address",
    type: "21",
    sent: { section: "lora", data: { nodes: rows(2, { addr: 17 }, { id: 2, room: "Roof", addr: 21 }) } },
  },
  wiegand: {
    card: "Reader 2",
    field: "D0 pin",
    type: "21",
    sent: { section: "protocol_wiegand", data: { slots: rows(2, {}, { d0_pin: 21, d1_pin: -1 }) } },
  },
  notify: {
    field: "Message text",
    type: "The gate is open",
    sent: {
      section: "notify_msg",
      data: { rows: rows(4, { id: 1, text: "The gate is open", severity: 1 }) },
    },
  },
  keywords: {
    // Comes before the field is looked for: "Call DTMF #1" has no card to find it by and shows
    // only after this press.
    reach: (page) => page.getByRole("button", { name: "Call DTMF" }).click(),
    field: "Call DTMF #1",
    type: "12#",
    sent: { section: "call_control", data: { rows: rows(8, { id: 1, message: "12#" }) } },
  },
  webPages: {
    field: "Loops",
    sent: { section: "page_acl", data: { page_acl: expect.stringMatching(/^monitor\.html,.*,loop\.html$/) } },
  },
  linked: {
    card: "#1",
    field: "Name",
    type: "Main gate",
    sent: { section: "extdev", data: { devices: rows(1, { id: 1, name: "Main gate", port: 80 }) } },
  },
  wled: {
    device: "KL1-3001",
    field: "Address",
    type: "desk.local",
    sent: { section: "wled", data: { devices: rows(1, { id: 1, name: "Reception", host: "desk.local" }) } },
  },
  homekit: {
    field: "Accessory name",
    type: "Packing",
    method: "homekit",
    sent: { action: "set", homekit_enable: 1, homekit_name: "Packing", homekit_setup_code: "482-19-375" },
  },
};
