import { inTime, type Wish } from "@kestrin/client";
import { S } from "@/generated/S";
import { objectsIn } from "@/utils/deviceIdsIn";
import type { Pattern } from "@/utils/paths";
import * as read from "@/utils/read";
import type { ChannelNamesStore } from "../brand/ChannelNamesStore";
import type { Command } from "../device/Commands";
import type { KioskService } from "./KioskService";

// What asks for the PIN of a locked wall, whichever way it comes: the pages here, each change but the daily work, and each
// command that lets somebody in. What no server hears of, such as the way to another app, asks with `wallLock`.

/**
 * Where the settings of this phone, the account, the company and its devices begin, with all that lies below. A wall
 * display with a child lock opens them with its PIN. What is made here stays after whoever made it has left, such as
 * a password, a key or a member.
 */
const settings: readonly Pattern[] = [
  // The assistants do whatever they are told.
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
  // What the web application deletes, the app doesn't hear of.
  "/web",
];

export const isSettingPage = (pattern: string): boolean =>
  settings.some((beginning) => pattern === beginning || pattern.startsWith(`${beginning}/`));

/** `*` is any one part of an address. At the end stands what the body must hold, and nothing else. */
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
  // What stops waits for nothing.
  "POST /api/automations/*/runs/*/cancel",
].map((change) => new RegExp(`^${change.replaceAll("*", "[^/ ]+")}( |$)`));

/** Whether whoever passes may change that. A wall asks for its PIN before every other change. */
export const isDailyWork = ({ method, path, body }: Wish): boolean => {
  const change = `${method} ${path} ${Object.keys(read.object(body)).join("&")}`;
  return dailyWork.some((one) => one.test(change));
};

/** Of a Zigbee door. Its command 0 locks, and every other lets somebody in. */
export const doorLock = 0x0101;

/** Somebody waits at a switch. */
const untilNamed = 1000;

/** To a device, a lock is an output like any other: only what people call it tells. */
const isLock = (name: unknown) =>
  typeof name === "string" &&
  name
    .split(/[^\p{L}\p{M}]+/u)
    .some((word) => word === S.lbkLock || /^(door|gate|un)?lock(s|ed)?$/i.test(word));

/**
 * Whether a command, or any of the steps that are stored, disarms a home, unlocks a door, has a vehicle's engine or wipes
 * what was counted. Whoever breaks in stands in front of the tablet on the wall.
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
   * Finds out what stored steps do, which outputs they switch, and whether they leave an armed home less watched. The
   * names of the outputs are known then.
   */
  readonly lookUp: (
    does: unknown,
  ) => Promise<{ steps: unknown; outputs: readonly string[]; watchesLess?: boolean }>;
}

/**
 * Whether a wall asks for its PIN before a command. Steps that are stored name neither their outputs nor what a scene
 * does, so that is looked up; what stops waits for nothing.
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
