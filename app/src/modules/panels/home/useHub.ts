import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import {
  channelKey,
  hubOn,
  isOn,
  switchCommand,
  switchesOf,
  withPower,
  withSwitched,
  type ChannelCommand,
} from "./channels";
import { hubLiveFrom, type HubChannel, type HubDevice } from "./HubHome";

/** The panel whose hub is meant. Sheets stand outside the router, so they are handed it. */
export interface HubPanel {
  readonly id: string;
  readonly mayControl: boolean;
}

export const hubKeys = {
  all: (id: string) => panelKeys.of(id, "hub"),
  home: (id: string) => panelKeys.of(id, "hub", "home"),
  live: (id: string) => panelKeys.of(id, "hub", "live"),
};

export type Hub = ReturnType<typeof useHub>;

/** The live states of a hub's devices, and the ways to change them. The page keeps them fresh for its sheets. */
export const useHub = (panel: HubPanel, timing: { enabled?: boolean; every?: number; freshFor?: number }) => {
  const call = usePanelCall(panel.id);
  const key = hubKeys.live(panel.id);
  const live = useLoad({ ...timing, key, load: async () => hubLiveFrom(await call("devices.live")) });
  const control = ({ id }: HubDevice, command: ChannelCommand) => call("devices.control", { id, ...command });
  const power = ({ id }: HubDevice, on: boolean) => call("wled.set", { id, state: { on } });
  const reloading = { ...panelToasts, reloads: [key], busyUntilReloaded: key };

  // The position is part of the id: a switch that is turned back before its reply has come is no second tap.
  const toggle = useAction<{ device: HubDevice; channel: HubChannel }>({
    idOf: ({ device, channel }) => `${device.id} ${channelKey(channel)} ${isOn(channel)}`,
    atOnce: ({ device, channel }) => live.showAtOnce((states) => withSwitched(states, device.id, channel)),
    run: ({ device, channel }) => control(device, switchCommand(channel)),
    ...panelToasts,
  });
  const send = useAction<{ device: HubDevice; command: ChannelCommand }>({
    ...reloading,
    idOf: (asked) => JSON.stringify(asked),
    run: ({ device, command }) => control(device, command),
  });
  const light = useAction<{ device: HubDevice; on: boolean }>({
    idOf: ({ device, on }) => `${device.id} ${on}`,
    atOnce: ({ device, on }) => live.showAtOnce((states) => withPower(states, device.id, on)),
    run: ({ device, on }) => power(device, on),
    ...panelToasts,
    reloads: [key],
  });
  const allOff = useAction<readonly HubDevice[]>({
    ...reloading,
    async run(devices) {
      for (const device of devices) {
        const state = live.data?.get(device.id);
        if (!hubOn(device, state)) continue;
        if (device.kind === "wled") await power(device, false);
        else
          for (const channel of switchesOf(state).filter(isOn)) await control(device, switchCommand(channel));
      }
    },
  });
  return { live, toggle, send, light, allOff, mayControl: panel.mayControl };
};
