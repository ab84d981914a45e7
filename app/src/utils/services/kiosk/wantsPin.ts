import { inTime, type Wish } from "@kestrin/client";
import { S } from "@/generated/S";
import { objectsIn } from "@/utils/deviceIdsIn";
import type { Pattern } from "@/utils/paths";
import * as read from "@/utils/read";
import type { ChannelNamesStore } from "../brand/ChannelNamesStore";
import type { Command } from "../device/Commands";
import type { KioskService } from "./KioskService";

// What needs the PIN of a locked wall, wherever it comes from: the pages here, each change except the daily work, and
// each command that lets somebody in. Actions without a request, such as opening another app, ask with `wallLock`.

/**
 * The first parts of the addresses for settings of this phone, the account, the company and its devices. A wall display
 * with a child lock opens them only with its PIN. What is created there remains after the person has left, such as a
 * password, a key or a member.
 */
const settings: readonly Pattern[] = [
  // The assistants carry out any command.
  "/aiVoice",
  "/alarmEscalation",
  "/appView/:id/edit",
  "/automations/edit/:id",
  "/automations/new",
  "/company",
  "/customers/customer/:id/users",
  "/developer",
  "/devices/device/:id/config",
  "/fleet/vehicle/:id/settings",
  "/integrations",
  "/localUpdate",
  "/login/mfaConfigure",
  "/notificationDelivery",
  "/opsAssistant",
  "/ota",
  "/privacy",
  "/profile/changePassword",
  "/profile/edit",
  "/settings/appLock",
  "/settings/doNotDisturb",
  "/settings/wallDisplay",
  "/smart/newScene",
  "/smart/scene/:id",
  "/twoStep",
  "/users",
  // The app isn't told what is deleted in the web application.
  "/web",
];

export const isSettingPage = (pattern: string): boolean =>
  settings.some((beginning) => pattern === beginning || pattern.startsWith(`${beginning}/`));

/** `*` is any single part of an address. The names at the end are the only ones that the body may contain. */
const dailyWork = [
  "POST /api/alarm/*/*",
  "POST /api/alarms/*/*",
  "POST /api/alarms/raise",
  "POST /api/insights/*/ack",
  "POST /api/*/alerts/*/ack",
  "PUT /api/notification/*/read",
  "PUT /api/notifications/read",
  "DELETE /api/notification/*",
  "PUT /api/user/settings kestrinFavourites",
  "POST /api/estate/stops/*/reason",
  "POST /api/maintenance/orders",
  "POST /api/maintenance/orders/*/status",
  "POST /api/maintenance/plans/*/service",
  "POST /api/fleet/reminders/*/service",
  "POST /api/reports/*/run",
  // Stopping something never waits.
  "POST /api/automations/*/runs/*/cancel",
].map((change) => new RegExp(`^${change.replaceAll("*", "[^/ ]+")}( |$)`));

/** Whether anybody may make this change. A wall asks for its PIN before every other one. */
export const isDailyWork = ({ method, path, body }: Wish): boolean => {
  const change = `${method} ${path} ${Object.keys(read.object(body)).join("&")}`;
  return dailyWork.some((one) => one.test(change));
};

/** The cluster of a Zigbee door lock. Its command 0 locks, and every other one lets somebody in. */
export const doorLock = 0x0101;

/** Short, because somebody is waiting at a switch. */
const untilNamed = 1000;

/** To a device, a lock is an output like any other: only its name shows what it is. */
const isLock = (name: unknown) =>
  typeof name === "string" &&
  name
    .split(/[^\p{L}\p{M}]+/u)
    .some((word) => word === S.lbkLock || /^(door|gate|un)?lock(s|ed)?$/i.test(word));

/**
 * Whether a command, or any of the stored steps, disarms a home, unlocks a door, controls a vehicle's engine or resets
 * a counter. A burglar would stand in front of the wall's tablet.
 */
export const wantsPin = (what: unknown): boolean =>
  objectsIn(what).some(
    ({ type, mode, method, cluster, cmd, name, deviceName }) =>
      (type === "security" && mode === "off") ||
      type === "unlock" ||
      method === "setCutoff" ||
      method === "setCounter" ||
      (cluster === doorLock && cmd !== 0) ||
      isLock(name) ||
      isLock(deviceName),
  );

interface Needs {
  readonly kiosk: KioskService;
  readonly channelNames: ChannelNamesStore;
  /**
   * Finds out what stored steps do, which outputs they switch, and whether they reduce the protection of an armed home.
   * It also loads the names of the outputs.
   */
  readonly lookUp: (
    does: unknown,
  ) => Promise<{ steps: unknown; outputs: readonly string[]; watchesLess?: boolean }>;
}

/**
 * Whether a wall asks for its PIN before a command. Stored steps name neither their outputs nor what a scene does, so
 * that is looked up. A command that stops something never waits.
 */
export const wallAsks = (
  { kiosk, channelNames, lookUp }: Needs,
  { to, name, does, stops, once }: Pick<Command, "to" | "name" | "does" | "stops" | "once">,
): boolean | Promise<boolean> => {
  if (kiosk.isSurelyNoWall()) return false;
  const isCalledLock = (...things: readonly string[]) =>
    things.some((thing) => isLock(channelNames.nameOf(thing)));
  const things = [to].flat();
  if (isLock(name) || wantsPin(does) || isCalledLock(...things)) return true;
  const unread = things.filter((thing) => channelNames.isUnread(thing));
  if ((stops && !once) || (does === undefined && unread.length === 0)) return false;

  const look = async () => {
    const devices = unread.map((thing) => thing.split(" ")[0]!);
    await inTime(channelNames.load(devices, false), untilNamed);
    const { steps, outputs, watchesLess = false } = await lookUp(does);
    return watchesLess || wantsPin(steps) || isCalledLock(...things, ...outputs);
  };
  return look().catch(() => true);
};
