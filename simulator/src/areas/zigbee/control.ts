/*
 * Carries out commands for a Zigbee device by changing its `Node` in place. `control` checks that
 * the device can be reached and then branches on the kind of command; cluster commands, attribute
 * writes and data points have their own functions. Parameters arrive unchecked, so they are read
 * through `integer` and `bytesOf`, which refuse what doesn't fit.
 */
import type { Params } from "../device/board/part";
import { SECOND } from "../device/signals";
import {
  attribute,
  CAN,
  COVER_LIFT,
  demand,
  FAN_MODE,
  HEATING_SETPOINT,
  LOCK_STATE,
  type Node,
  Refusal,
  TUYA,
} from "./node";

export const integer = (params: Params, name: string, most = 0xffff): number => {
  const value = params[name];
  demand(typeof value === "number" && Number.isInteger(value) && value >= 0 && value <= most, `Bad ${name}`);
  return value;
};

/**
 * `length` counts bytes, so 4 asks for 8 digits. The pattern insists on whole pairs because
 * `Buffer.from` would silently drop an odd last digit.
 */
const bytesOf = ({ data }: Params, length?: number) => {
  demand(typeof data === "string" && /^([\da-f]{2})*$/i.test(data), "Bad data");
  demand(length === undefined || data.length === 2 * length, "Bad data length");
  return Buffer.from(data, "hex");
};

/**
 * Abilities are single bits of `caps`.
 */
const needs = (node: Node, ability: number) => demand(node.caps & ability, "Unsupported cluster");

/** Off, on and toggle are 0, 1 and 2. */
export function switchGang({ look: { gangs } }: Node, ep: number, cmd: number) {
  // Endpoints count from 1 and gangs from 0, so endpoint 0 is refused as well.
  demand(gangs[ep - 1] !== undefined, "Unsupported cluster");
  demand(cmd <= 2, "Unsupported command");
  gangs[ep - 1] = cmd === 2 ? 1 - gangs[ep - 1]! : cmd;
}

function clusterCommand(node: Node, params: Params, now: number) {
  const cmd = integer(params, "cmd", 0xff);
  switch (integer(params, "cluster")) {
    case 0x0006:
      return switchGang(node, integer(params, "ep"), cmd);
    case 0x0101:
      needs(node, CAN.lock);
      demand(cmd <= 1, "Unsupported command");
      // Locked is 1, unlocked 2.
      node.attributes[LOCK_STATE] = cmd + 1;
      return;
    case 0x0300:
      needs(node, CAN.color);
      demand(cmd === 0x0a, "Unsupported command");
      // The first two bytes are the colour temperature, low byte first: "fa000000" gives 250. The
      // other two must be there but aren't used.
      node.look.cct = bytesOf(params, 4).readUInt16LE(0);
      return;
    case 0x0502: {
      needs(node, CAN.siren);
      demand(cmd === 0, "Unsupported command");
      const warning = bytesOf(params, 5);
      // The upper half of the first byte is the mode, and 0 silences the siren. The next two are
      // the seconds, low byte first: "100a000000" is mode 1 for 10 seconds.
      const mode = warning.readUInt8(0) >> 4;
      node.sirenUntil = mode === 0 ? 0 : now + warning.readUInt16LE(1) * SECOND;
      return;
    }
    default:
      throw new Refusal("Unsupported cluster");
  }
}

function writeAttribute(node: Node, params: Params) {
  const written = attribute(integer(params, "cluster"), integer(params, "attr"));
  const type = integer(params, "type");
  if (written === HEATING_SETPOINT) {
    needs(node, CAN.thermostat);
    demand(type === 0x29, "Invalid data type");
    // Signed, low byte first: "3408" is 0x0834, or 2100. Reading 17 repeats the set point, so both
    // must change together.
    node.attributes[written] = node.readings[17] = bytesOf(params, 2).readInt16LE(0);
    return;
  }
  if (written === FAN_MODE) needs(node, CAN.fan);
  demand(type === (written === FAN_MODE ? 0x30 : 0x20), "Invalid data type");
  node.attributes[written] = bytesOf(params, 1).readUInt8(0);
}

function writeDataPoint(node: Node, params: Params) {
  needs(node, CAN.tuya);
  const id = integer(params, "dpid", 0xff);
  // Here the high byte comes first, unlike in the cluster commands: "00000258" is 600.
  const value = params.dptype === 2 ? bytesOf(params, 4).readInt32BE(0) : bytesOf(params, 1).readUInt8(0);
  node.attributes[attribute(TUYA, id)] = value;
  // The first one is its switch.
  if (id === 1) switchGang(node, 1, Number(value !== 0));
}

/** Carries out a "control" command, or throws the `Refusal`. */
export function control(node: Node, params: Params, now: number) {
  // This goes first, so a lost device gives the same answer to any command, even an invalid one.
  demand(!node.isLost, "No route to the device");
  switch (params.kind) {
    case "onoff":
      return switchGang(node, integer(params, "ep"), integer(params, "cmd"));
    case "level":
      needs(node, CAN.dim);
      node.look.level = integer(params, "level", 254);
      // Level 0 also switches the lamp off, and any other level switches it on.
      return switchGang(node, 1, Number(node.look.level > 0));
    case "color":
      needs(node, CAN.color);
      node.look.hue = integer(params, "hue", 254);
      return;
    case "cover":
      // Commands 0 and 1 pick 0 and 100. Command 2 is past the end of the list, so the cover keeps
      // its position.
      needs(node, CAN.cover);
      // Per cent closed. It runs at once, so "stop" finds it standing.
      node.attributes[COVER_LIFT] = [0, 100][integer(params, "cmd", 2)] ?? node.attributes[COVER_LIFT]!;
      return;
    case "zclcmd":
      return clusterCommand(node, params, now);
    case "zclwrite":
      return writeAttribute(node, params);
    case "tuyadp":
      return writeDataPoint(node, params);
    default:
      throw new Refusal("Unknown kind");
  }
}
