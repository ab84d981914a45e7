/*
 * Turns a panel's search reply into items, sorts these into groups and finds the words for them.
 * foundFrom gives the items their fixed fields, and groupFound then files them by foundGroup. A
 * kind that is not known here still appears, among the web pages and under its raw name.
 */
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { textFamily } from "@/utils/locale/textFamily";
import { text } from "../rpc/readers";

/** Something that a panel found on its network, at a USB port or by Bluetooth. */
export interface FoundItem {
  readonly kind: string;
  readonly name: string;
  readonly host: string;
  readonly version: string;
  /** The panel already has it. */
  readonly added: boolean;
}

/**
 * The order here is the order on the screen. A new group also needs a heading in groupHeading.
 */
const groups = ["kestrin", "wled", "web", "usb", "bluetooth"] as const;
export type FoundGroup = (typeof groups)[number];

/**
 * An item counts as added when the reply has a readable text there, whatever it says.
 */
export const foundFrom = (reply: unknown): FoundItem[] =>
  read.records(reply, (json) => ({
    kind: text(json["kind"]),
    name: text(json["name"]),
    host: text(json["host"]),
    version: text(json["version"]),
    added: read.text(json["added"]) !== undefined,
  }));

export const foundGroup = (kind: string): FoundGroup => {
  if (kind === "kestrin" || kind === "wled") return kind;
  if (["zigbee-stick", "zwave-stick", "esp-board", "serial"].includes(kind)) return "usb";
  return kind === "kestrin-setup" || kind === "bluetooth" ? "bluetooth" : "web";
};

/**
 * Items keep the order of the reply within their group, and empty groups are left out.
 */
export const groupFound = (items: readonly FoundItem[]) =>
  groups
    .map((group) => ({ group, items: items.filter(({ kind }) => foundGroup(kind) === group) }))
    .filter((found) => found.items.length > 0);

export const groupHeading = (group: FoundGroup): string =>
  ({
    kestrin: S.pfFoundKestrin,
    wled: S.pfFoundWled,
    web: S.pfFoundWeb,
    usb: S.pfFoundUsb,
    bluetooth: S.pfFoundBluetooth,
  })[group];

/**
 * Hyphens become underscores for the lookup: "zigbee-stick" is looked up as "zigbee_stick".
 */
export const kindWord = (kind: string): string => textFamily(S, "pfKind")(kind.replaceAll("-", "_")) ?? kind;

export const kindNote = (kind: string): string | undefined =>
  new Map([
    ["zigbee-stick", S.pfNoteZigbee],
    ["zwave-stick", S.pfNoteZwave],
    ["esp-board", S.pfNoteEsp],
    ["serial", S.pfNoteSerial],
    ["kestrin-setup", S.pfNoteSetup],
  ]).get(kind);
