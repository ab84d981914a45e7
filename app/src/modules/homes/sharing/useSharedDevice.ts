/*
 * Loads the output states of a shared device and switches its outputs through the backend. The two
 * hooks belong together: the switch needs the result of the load, because it writes the expected
 * state into it before the command is answered.
 */
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { tap } from "@/platform/haptics";
import { thingOf } from "@/modules/device/outputs";
import { QuickPower } from "@/modules/device/QuickPower";
import type { InTurn } from "@/utils/fewAtOnce";
import type { SharedDevice } from "./Home";
import { homeKeys, HomesApi } from "./HomesApi";

interface Command {
  readonly channel: number;
  readonly on: boolean;
  /** The output's name in the message about the outcome. */
  readonly label: string;
}

export const useSharedOutputs = (homeId: string, device: SharedDevice, inTurn: InTurn) => {
  const { backend } = useServices();
  return useLoad({
    key: homeKeys.state(homeId, device.id),
    load: (_, signal) =>
      inTurn(() => {
        // Checked inside the turn, not before it: a load may be aborted while it waits in the
        // queue, and then no request should go out.
        signal.throwIfAborted();
        return HomesApi.outputs(backend, homeId, device.id);
      }),
    // No cache: a tap sends the opposite of what is shown, so that must be current.
    forget: true,
  });
};

export type SharedOutputs = ReturnType<typeof useSharedOutputs>;

export const useSharedSwitch = (homeId: string, device: SharedDevice, outputs: SharedOutputs) => {
  const { backend, channelNames } = useServices();
  const outputOf = (channel: number) => ({ deviceId: device.id, capabilities: device.capabilities, channel });
  return useAction<Command>({
    // Switching off is marked as a stop.
    command: ({ channel, on, label }) => ({ to: thingOf(outputOf(channel)), stops: !on, name: label }),
    confirm: ({ channel, on, label }) => QuickPower.confirm(channelNames, outputOf(channel), on, label),
    // Changes only the entry with the same channel and copies it rather than mutating it. For a
    // channel that isn't in the list, the list keeps its contents. The result of showAtOnce is
    // returned to the action.
    atOnce({ channel, on }) {
      tap();
      return outputs.showAtOnce((all) => all.map((one) => (one.idx === channel ? { ...one, on } : one)));
    },
    run: ({ channel, on }) => HomesApi.control(backend, homeId, device, channel, on),
    done: (_, { label, on }) => S.hmSwitched(label, on ? S.lnOn : S.lnOff),
    failed: (_, { label }) => S.hmUnreachable(label),
    reloads: [homeKeys.states(device.id)],
  });
};
