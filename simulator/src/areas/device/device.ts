import { badRequest, type Clock, Refusal } from "../../area";
import type { Owned } from "../../entities";
import type { Actor } from "../people/people";
import { createAttributes } from "./attributes";
import type { Board, Housing } from "./board/board";
import { type Params, type Part, refusalIn } from "./board/part";
import { pinned } from "./pinned";
import { DAY, MINUTE, SECOND, type Signal, type Value } from "./signals";

/** What the platform stores about a device. */
export interface DeviceRecord extends Owned {
  readonly id: string;
  readonly createdTime: number;
  customerId: string;
  name: string;
  type: string;
  label: string;
  deviceProfileId: string;
  firmwareId?: unknown;
  softwareId?: unknown;
  additionalInfo?: unknown;
  deviceData: unknown;
  /** Sent by the device in place of a password. */
  accessToken: string;
}

export interface Place {
  readonly site: string;
  readonly room: string;
}

/** A remote call as it reached a device. */
export interface Received {
  readonly method: string;
  readonly params: Params;
  readonly at: number;
  /** Through the platform, or straight over the local network. */
  readonly road: "platform" | "local";
}

/** A remote call and how it ended, also one that never arrived. */
export interface Command extends Received {
  readonly device: Device;
  readonly by?: Actor;
  /** Absent after a success. */
  readonly failure?: string;
}

/** Attributes that the platform hands down to a device. */
export interface Shared {
  readonly device: Device;
  readonly values: Params;
  readonly by?: Actor;
}

export interface Connection {
  readonly device: Device;
  readonly online: boolean;
  readonly at: number;
}

export interface World {
  readonly clock: Clock;
  deviceAnswers(deviceId: string): boolean;
  /** The version that the platform gives out at an address to the holder of this token. */
  readonly firmwareAt: (url: string, accessToken: string) => string | undefined;
  /** Called when somebody has changed what a device reports. */
  readonly changed: (device: Device) => void;
  readonly commanded: (command: Command) => void;
  readonly shared: (shared: Shared) => void;
  readonly connected: (connection: Connection) => void;
}

export interface Setup {
  readonly record: DeviceRecord;
  readonly place?: Place;
  /** Absent for a device that was entered on the platform and never switched on. */
  readonly build?: (housing: Housing) => Board;
  readonly seed: number;
  /** Milliseconds from one report to the next. */
  readonly every?: number;
  /** When it fell silent, for one that is offline from the start. */
  readonly lostAt?: number;
}

export type Device = ReturnType<typeof createDevice>;

const NOTHING: ReadonlyMap<string, Signal> = new Map();
const INACTIVE_AFTER = 10 * MINUTE;
const CALLS_KEPT = 500;

export function createDevice(
  world: World,
  { record, place, build, seed, every = 10 * SECOND, lostAt }: Setup,
) {
  const { clock } = world;
  const attributes = createAttributes(clock);
  /** Periods without reports. The last one is open while the device is offline. */
  const gaps: { from: number; to: number; silent: boolean }[] = [];
  let connected = build !== undefined;
  const whenBack: { call: () => void; until: number }[] = [];
  const received: Received[] = [];
  let storedFrom = record.createdTime;

  /** A test may silence it at any moment; this notices it at the next check. */
  const look = () => {
    const last = gaps.at(-1);
    const silent = !world.deviceAnswers(record.id);
    if (last?.silent && last.to === Infinity && !silent) last.to = clock.now();
    else if (silent && last?.to !== Infinity) gaps.push({ from: clock.now(), to: Infinity, silent: true });
  };
  const gapAt = (time: number) => gaps.findLast(({ from, to }) => time >= from && time < to);
  const lastHeard = (by = clock.now()) => {
    look();
    let time = by;
    for (;;) {
      time -= (((time - seed) % every) + every) % every;
      const gap = gapAt(time);
      if (!gap) return time;
      time = gap.from - 1;
    }
  };

  const announce = () => {
    attributes.set("SERVER_SCOPE", { active: connected });
    if (connected) attributes.set("CLIENT_SCOPE", { device_info: board?.info() });
  };
  const disconnect = (at = clock.now()) => {
    if (!connected) return;
    connected = false;
    gaps.push({ from: at, to: Infinity, silent: false });
    attributes.set("SERVER_SCOPE", { lastDisconnectTime: at });
    announce();
    world.connected({ device, online: false, at });
  };
  const connect = () => {
    if (connected || !build) return;
    connected = true;
    for (const gap of gaps) gap.to = Math.min(gap.to, clock.now());
    attributes.set("SERVER_SCOPE", { lastConnectTime: clock.now() });
    announce();
    world.connected({ device, online: true, at: clock.now() });
    for (const { call, until } of whenBack.splice(0)) if (clock.now() < until) call();
  };

  const obey = (method: string, params: Params, road: Received["road"], by?: Actor): unknown => {
    const call = { method, params, road, at: clock.now() };
    if (received.push(call) > CALLS_KEPT) received.shift();
    const reply = board?.answer(method, params);
    world.commanded({ ...call, device, by, failure: refusalIn(reply) });
    return reply;
  };

  const device = {
    record,
    place,
    attributes,
    every,
    /** Shifts its reports, so that devices don't all speak at once. */
    phase: seed % every,
    get signals() {
      return board?.signals ?? NOTHING;
    },
    get active() {
      return connected;
    },
    lastHeard,
    wasHeardAt: (time: number) => time >= storedFrom && !gapAt(time),
    /** The platform has no reading of it from before this time. */
    storedFrom: () => storedFrom,
    forgetBefore: (time: number) => void (storedFrom = Math.max(storedFrom, time)),
    /** Periods without reports, the oldest first. The last one has no end while the device is offline. */
    outages(): readonly { from: number; to: number }[] {
      look();
      return gaps;
    },
    connect,
    disconnect,
    /** The remote calls that reached it, the newest last. */
    received: received as readonly Received[],
    share(values: Params, by?: Actor) {
      attributes.set("SHARED_SCOPE", values);
      world.shared({ device, values, by });
      if (connected && world.deviceAnswers(record.id)) board?.take(values);
    },

    /** Its reply to a command, or the refusal that the platform gives in its place. */
    async call(method: string, params: Params, timeout: number, by?: Actor): Promise<unknown> {
      const failed = (status: number, failure: string) => {
        world.commanded({ device, method, params, road: "platform", at: clock.now(), by, failure });
        return new Refusal(status, 2, failure);
      };
      if (!connected) throw failed(409, "The device is not connected");
      if (world.deviceAnswers(record.id)) return obey(method, params, "platform", by);
      await new Promise<void>((over) => clock.after(timeout, over));
      throw failed(408, "The device did not answer in time: timeout");
    },
    /** Stores a command for an offline device, until it is back or the time has expired. They arrive in order. */
    callWhenConnected(method: string, params: Params, until: number, by?: Actor) {
      const call = () => void obey(method, params, "platform", by);
      if (connected) call();
      else whenBack.push({ call, until });
    },
    /** Its reply to a command from its own network. */
    callLocally: (method: string, params: Params) => obey(method, params, "local"),
    /** A section of its settings, read without a recorded call. */
    settings: (section: string): unknown => board?.answer("getConfig", { section }),

    /** Adds signals, commands or settings to its board. */
    fit(make: (housing: Housing) => Part) {
      if (!board?.fit) throw new Error(`${record.name} takes no further part`);
      board.fit(make(housing));
      attributes.set("CLIENT_SCOPE", { device_info: board.info() });
    },
    /** Restarts, and runs this firmware from then on. */
    install: (version: string) => board?.install?.(version),
    /** Sets the value of a key from now on; without a value it changes naturally again. */
    measure(key: string, value?: Value) {
      const signal = board?.signals.get(key);
      if (!signal) throw badRequest(`${record.name} measures no ${key}`);
      board?.signals.set(key, pinned(signal, value, clock.now()));
      housing.changed();
    },
  };

  const housing: Housing = {
    clock,
    seed,
    since: clock.now(),
    changed: () => world.changed(device),
    firmwareAt: (url) => world.firmwareAt(url, record.accessToken),
    restart(milliseconds) {
      disconnect();
      clock.after(milliseconds, connect);
    },
  };
  const board = build?.(housing);

  attributes.set("SERVER_SCOPE", { inactivityTimeout: INACTIVE_AFTER });
  if (board) {
    attributes.derive("SERVER_SCOPE", "lastActivityTime", lastHeard);
    const restart = clock.now() - 11 * DAY;
    attributes.set("SERVER_SCOPE", { lastConnectTime: restart });
    if (record.createdTime < restart) gaps.push({ from: restart - 8 * SECOND, to: restart, silent: false });
  }
  announce();
  if (lostAt !== undefined) disconnect(lostAt);
  return device;
}
