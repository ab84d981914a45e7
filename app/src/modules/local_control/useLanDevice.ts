import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { useAction, type Order } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { LanKind, type LanCommand } from "@/modules/device/lan/lanCommands";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import type { LanState } from "@/modules/device/lan/LanState";
import { QuickPower } from "@/modules/device/QuickPower";
import { thud } from "@/platform/haptics";
import { keptChannelNames } from "./keptChannelNames";
import { useLanState } from "./useLanState";

const readEvery = 3000;

/** Where a command shows before the device has told of it. */
const listOfKind: Partial<Record<LanCommand["kind"], "out" | "dac" | "flags">> = {
  [LanKind.output]: "out",
  [LanKind.level]: "dac",
  [LanKind.flag]: "flags",
};

const after = <State extends LanState>(state: State, { kind, index, value, mode }: LanCommand): State => {
  const list = listOfKind[kind];
  if (!list) return state;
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

  /** Fails when the device didn't do it. */
  const send = async (command: LanCommand) => {
    const shown = state.showAtOnce((now) => after(now, command));
    if (await lan.control(deviceId, command)) return shown.keep();
    shown.undo();
    // Felt where a control goes back.
    if (listOfKind[command.kind]) thud();
    throw new Error("The device did not obey");
  };

  const maySwitch = (index: number, on: boolean) =>
    QuickPower.confirm(
      keptChannelNames(services, services.cloudStatus.reachable.getState()),
      { deviceId, channel: index + 1, capabilities: DeviceCapabilities.standard },
      on,
      state.data?.out.find(({ i }) => i === index)?.n,
    );

  const keys: Partial<Record<LanCommand["kind"], string>> = {
    [LanKind.output]: "do",
    [LanKind.level]: "dac",
    [LanKind.flag]: "flag",
    [LanKind.light]: "light",
  };
  const command = ({ kind, index, value = 0, mode = 0 }: LanCommand): Order => ({
    to: keys[kind] ? `${deviceId} ${keys[kind]}${index + 1}` : deviceId,
    stops: kind !== LanKind.scene && !value && !mode,
    name: endpoint?.name ?? "",
  });

  const action = useAction<LanCommand>({
    command,
    run: send,
    confirm: async ({ kind, index, mode }) => kind !== LanKind.output || maySwitch(index, mode === 1),
    failed: () => S.lnFailed,
  });

  return {
    state,
    endpoint,
    isLost: state.error !== undefined,
    command,
    send,
    run: (command: LanCommand) => void action.run(command),
  };
};
