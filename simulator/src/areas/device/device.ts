import { type Clock, Refusal } from "../../area";
import type { Owned } from "../../entities";
import { createAttributes } from "./attributes";
import type { Board, Housing } from "./board/board";
import type { Params } from "./board/part";
import { DAY, MINUTE, SECOND, type Signal } from "./signals";

/** What the platform keeps about a device. */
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

export interface World {
  readonly clock: Clock;
  deviceAnswers(deviceId: string): boolean;
  /** Told when somebody changed what a device reports. */
  readonly changed: (device: Device) => void;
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

/** A device and its place on the platform. */
export function createDevice(
  world: World,
  { record, place, build, seed, every = 10 * SECOND, lostAt }: Setup,
) {
  const { clock } = world;
  const attributes = createAttributes(clock);
  /** When nothing was heard of it. The last one is open while it is away. */
  const gaps: { from: number; to: number; silent: boolean }[] = [];
  let connected = build !== undefined;
  const whenBack: { call: () => void; until: number }[] = [];

  /** A test may have it fall silent at any moment; that shows from the first look on. */
  const look = () => {
    const last = gaps.at(-1);
    const silent = !world.deviceAnswers(record.id);
    if (last?.silent && last.to === Infinity && !silent) last.to = clock.now();
    else if (silent && last?.to !== Infinity) gaps.push({ from: clock.now(), to: Infinity, silent: true });
  };
  const gapAt = (time: number) => gaps.findLast(({ from, to }) => time >= from && time < to);
  const lastHeard = () => {
    look();
    let time = clock.now();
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
  };
  const connect = () => {
    if (connected || !build) return;
    connected = true;
    for (const gap of gaps) gap.to = Math.min(gap.to, clock.now());
    attributes.set("SERVER_SCOPE", { lastConnectTime: clock.now() });
    announce();
    for (const { call, until } of whenBack.splice(0)) if (clock.now() < until) call();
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
    wasHeardAt: (time: number) => time >= record.createdTime && !gapAt(time),
    connect,
    disconnect,
    share(values: Params) {
      attributes.set("SHARED_SCOPE", values);
      if (connected && world.deviceAnswers(record.id)) board?.take(values);
    },

    /** Its reply to a command, or the refusal that the platform gives in its place. */
    async call(method: string, params: Params, timeout: number): Promise<unknown> {
      if (!connected || !board) throw new Refusal(409, 2, "The device is not connected");
      if (world.deviceAnswers(record.id)) return board.answer(method, params);
      await new Promise<void>((over) => clock.after(timeout, over));
      throw new Refusal(408, 2, "The device did not answer in time: timeout");
    },
    /** Keeps a command for a device that is away, until it is back or the time is up. */
    callWhenConnected(method: string, params: Params, until: number) {
      const call = () => void board?.answer(method, params);
      if (connected) call();
      else whenBack.push({ call, until });
    },
  };

  const board = build?.({
    clock,
    seed,
    since: clock.now(),
    changed: () => world.changed(device),
    restart(milliseconds) {
      disconnect();
      clock.after(milliseconds, connect);
    },
  });

  attributes.set("SERVER_SCOPE", { inactivityTimeout: INACTIVE_AFTER });
  if (board) {
    attributes.derive("SERVER_SCOPE", "lastActivityTime", lastHeard);
    attributes.set("SERVER_SCOPE", { lastConnectTime: clock.now() - 11 * DAY });
  }
  announce();
  if (lostAt !== undefined) disconnect(lostAt);
  return device;
}
