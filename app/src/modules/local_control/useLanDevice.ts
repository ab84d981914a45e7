import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { commandDevice } from "@/modules/device/commandDevice";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { LanKind, turnsOff, type LanCommand } from "@/modules/device/lan/lanCommands";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { LanState } from "@/modules/device/lan/LanState";
import { outputName, QuickPower } from "@/modules/device/QuickPower";
import { useChannelNames } from "@/modules/device/useChannelNames";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import { letsIn } from "@/utils/services/kiosk/letsIn";
import { storedChannelNames } from "./storedChannelNames";
import { useLanState } from "./useLanState";

const readEvery = 3000;

const lists = {
  [LanKind.output]: "out",
  [LanKind.level]: "dac",
  [LanKind.flag]: "flags",
  [LanKind.light]: "wled",
  [LanKind.scene]: "scenes",
} as const;

const after = <State extends LanState>(state: State, { kind, index, value, mode = 0 }: LanCommand): State => {
  const list = lists[kind];
  return {
    ...state,
    [list]: state[list].map((one) => (one.i === index ? { ...one, v: value ?? mode } : one)),
  };
};

export type LanDevice = ReturnType<typeof useLanDevice>;

export const useLanDevice = (deviceId: string) => {
  const services = useServices();
  const lan = LanControlService.instance(services);
  const state = useLanState(deviceId, readEvery);
  const endpoint = useStore(lan.count, () => lan.endpoint(deviceId));
  const capabilities = DeviceCapsStore.instance(services).lastOf(deviceId);
  /** As the device reports them to the platform: they are the same things there. */
  const keys = {
    [LanKind.output]: capabilities.io_map.out_key,
    [LanKind.level]: "dac",
    [LanKind.flag]: "flag",
    [LanKind.light]: "light",
  };

  const isCloudThere = useStore(services.cloudStatus.reachable);
  const names = useChannelNames(deviceId, !isCloudThere);
  const outputAt = (index: number) => ({ deviceId, channel: index + 1, capabilities });

  const data = state.data && {
    ...state.data,
    // Under another name than everywhere else, people would switch the wrong thing.
    out: state.data.out.map((one) => ({ ...one, n: outputName(outputAt(one.i), names, one.n) })),
    in: state.data.in.map((one) => ({ ...one, n: channelNameFor(`di${one.i + 1}`, names, one.n, "") })),
  };
  const nameOf = ({ kind, index }: LanCommand) => data?.[lists[kind]].find(({ i }) => i === index)?.n;

  const isLost = state.error !== undefined;
  /** Whoever has left the device's Wi-Fi can still turn off what runs there. */
  const turnOffFromAfar = async ({ kind, index }: LanCommand) => {
    const params = { index: index + 1, value: 0 };
    const known = kind === LanKind.output && (await DeviceCapsStore.instance(services).load(deviceId));
    const call = {
      [LanKind.output]: DeviceCapabilities.outputCall(known || capabilities, index + 1, false),
      [LanKind.level]: { method: "setDac", params },
      [LanKind.flag]: { method: "setFlag", params },
      [LanKind.light]: undefined,
      [LanKind.scene]: undefined,
    }[kind];
    await commandDevice(services, deviceId, { call });
  };

  const { run } = useAction<LanCommand>({
    command: (command) => ({
      // A scene may change anything.
      to: command.kind === LanKind.scene ? deviceId : `${deviceId} ${keys[command.kind]}${command.index + 1}`,
      stops: turnsOff(command),
      each: command.kind === LanKind.scene,
      name: endpoint?.name ?? "",
      letsIn: letsIn({ name: nameOf(command) }),
    }),
    confirm: async (command) =>
      command.kind !== LanKind.output ||
      QuickPower.confirm(
        storedChannelNames(services, isCloudThere),
        outputAt(command.index),
        command.mode === 1,
        nameOf(command),
      ),
    atOnce: (command) => state.showAtOnce((now) => after(now, command)),
    run(command) {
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
  };
};
