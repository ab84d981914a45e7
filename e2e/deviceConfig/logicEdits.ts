/*
 * Holds one edit for each page about a device's logic and Modbus data. `custom` goes out by a
 * method of its own, the others by the usual one.
 */
import { rows, type Edits } from "./Edit";

export const logicEdits: Edits = {
  rules: {
    // The rule has to be opened first. `exact` passes over buttons whose names merely contain
    // these words.
    reach: (page) => page.getByRole("button", { name: "Fan when warm", exact: true }).click(),
    field: "Cooldown (s)",
    type: "90",
    sent: { section: "ifttt_rule", data: { id: 1, name: "Fan when warm", cooldown_s: 90, if_num: 2 } },
  },
  expressions: {
    card: "e1",
    field: "Formula",
    type: "s1 * 2",
    sent: { section: "expr", data: { exprs: rows(8, { id: 1, enable: 1, formula: "s1 * 2" }) } },
  },
  meters: {
    card: "Meter 1",
    field: "Modbus address",
    type: "12",
    sent: { section: "addon", data: [{ id: 1, type: 8, addr: 12 }] },
  },
  custom: {
    card: "#1",
    field: "Message",
    type: "PRINT TWICE",
    method: "protoCustom",
    sent: { action: "set", dir: "tx", data: rows(4, { id: 1, message: "PRINT TWICE", router: 1 }) },
  },
  modbus: {
    card: "gm1",
    field: "Scale ×",
    type: "0.25",
    sent: { section: "gmod", data: { rows: rows(8, { id: 1, name: "Chiller", scale: 0.25 }) } },
  },
};
