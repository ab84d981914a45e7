/*
 * Joins what a device reports on the local network with the names known for its channels, and
 * sends commands to it. The polled state becomes `data`, in which outputs and inputs carry those
 * names. A command is confirmed, shown at once through `after`, and then sent by `lan.control`.
 * While the last read has failed, turning something off also goes through the platform.
 */
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { commandDevice } from "@/modules/device/commandDevice";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { turnsOff, type LanCommand } from "@/modules/device/lan/lanCommands";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { LanState } from "@/modules/device/lan/LanState";
import { outputName, QuickPower } from "@/modules/device/QuickPower";
import { setCall } from "@/modules/device/setCommand";
import { useChannelNames } from "@/modules/device/useChannelNames";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import { thing } from "@/utils/services/device/thing";
import { useLanState } from "./useLanState";

const readEvery = 3000;

/**
 * Maps a command's kind to the list of `LanState` that holds its items. `after` and `nameOf` both
 * rely on it, so a new kind needs an entry here.
 */
const lists = {
  output: "out",
  dac: "dac",
  flag: "flags",
  light: "wled",
  scene: "scenes",
} as const;

/**
 * Foretells the state after a command, on copies: only the item whose `i` matches gets a new `v`.
 * Without a `value` the `mode` is taken, and 0 without either, so { kind: "output", index: 2,
 * mode: 1 } sets `v` of output 2 to 1.
 */
const after = <State extends LanState>(state: State, { kind, index, value, mode = 0 }: LanCommand): State => {
  const list = lists[kind];
  return {
    ...state,
    [list]: state[list].map((one) => (one.i === index ? { ...one, v: value ?? mode } : one)),
  };
};

/**
 * `value` is left out, so two levels for the same item share an id, while modes are told apart:
 * "output,2,1" and "output,2,0".
 */
const idOf = ({ kind, index, mode }: LanCommand) => [kind, index, mode].join();

export type LanDevice = ReturnType<typeof useLanDevice>;

export const useLanDevice = (deviceId: string) => {
  const services = useServices();
  const lan = LanControlService.instance(services);
  const state = useLanState(deviceId, readEvery);
  // The selector ignores the count: a change of it is just what makes the endpoint be looked up
  // again.
  const endpoint = useStore(lan.count, () => lan.endpoint(deviceId));
  const capabilities = DeviceCapsStore.instance(services).lastOf(deviceId);
  const names = useChannelNames(deviceId);
  // Indexes count from 0 and channels from 1, so output 0 is channel 1.
  const outputAt = (index: number) => ({ deviceId, channel: index + 1, capabilities });

  const data = state.data && {
    ...state.data,
    // The same names as everywhere else, or people would switch the wrong output.
    out: state.data.out.map((one) => ({ ...one, n: outputName(outputAt(one.i), names, one.n) })),
    in: state.data.in.map((one) => ({ ...one, n: channelNameFor(`di${one.i + 1}`, names, one.n, "") })),
  };
  const nameOf = ({ kind, index }: LanCommand) => data?.[lists[kind]].find(({ i }) => i === index)?.n;

  /** The same `Thing` as on the platform, so that all commands to it share one queue. A scene may change anything. */
  const thingOf = ({ kind, index }: LanCommand) =>
    kind === "scene"
      ? thing(deviceId)
      : thing(deviceId, `${kind === "output" ? capabilities.io_map.out_key : kind}${index + 1}`);

  const isLost = state.error !== undefined;
  /** Turns something off through the platform as well, for people who have left the device's Wi-Fi. */
  const turnOffFromAfar = async (command: LanCommand) => {
    const { kind, index } = command;
    // Only an output waits for its capabilities. If the load gives none, the last known ones are
    // used.
    const told = kind === "output" && (await DeviceCapsStore.instance(services).load(deviceId));
    const call = kind === "scene" ? undefined : setCall(kind, index + 1, false, told || capabilities);
    await commandDevice(services, thingOf(command), { call });
  };

  const { run, isBusy } = useAction<LanCommand>({
    idOf,
    command: (command) => ({
      to: thingOf(command),
      stops: turnsOff(command),
      each: command.kind === "scene",
      name: endpoint?.name ?? "",
      does: (command.kind === "scene" ? data?.out : [{ n: nameOf(command) }])?.map(({ n }) => ({ name: n })),
    }),
    confirm: async (command) =>
      command.kind !== "output" ||
      QuickPower.confirm(services.channelNames, outputAt(command.index), command.mode === 1, nameOf(command)),
    atOnce: (command) => state.showAtOnce((now) => after(now, command)),
    run(command) {
      // Started in either case. With the platform's try beside it, the first success counts; if
      // both fail, returning `near` again reports the local error and not the combined one of
      // `Promise.any`.
      const near = lan.control(deviceId, command);
      return isLost && turnsOff(command)
        ? Promise.any([near, turnOffFromAfar(command)]).catch(() => near)
        : near;
    },
    failed: S.avNotAccepted,
  });
  return {
    state: { ...state, data },
    endpoint,
    isLost,
    run: (command: LanCommand) => void run(command),
    isBusy: (command: LanCommand) => isBusy(idOf(command)),
  };
};
