import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { tap } from "@/platform/haptics";
import type { InTurn } from "@/utils/fewAtOnce";
import type { SharedDevice } from "./Home";
import { homeKeys, HomesApi } from "./HomesApi";

interface Command {
  readonly channel: number;
  readonly on: boolean;
  /** What the outcome calls the output. */
  readonly label: string;
}

/** The outputs of a shared device. They show what the device reports, never what was only asked of it. */
export const useSharedDevice = (homeId: string, device: SharedDevice, inTurn: InTurn) => {
  const { backend } = useServices();
  const outputs = useLoad({
    key: homeKeys.state(homeId, device.id),
    load: (signal) =>
      inTurn(() => {
        signal.throwIfAborted();
        return HomesApi.outputs(backend, homeId, device.id);
      }),
    // A tap sends the opposite of what is shown, so that must not be of an earlier visit.
    forget: true,
  });
  const switching = useAction({
    run({ channel, on }: Command) {
      tap();
      return HomesApi.control(backend, homeId, device, channel, on);
    },
    idOf: ({ channel }) => String(channel),
    done: (_, { label, on }) => S.hmSwitched(label, on ? S.lnOn : S.lnOff),
    failed: (_, { label }) => S.hmUnreachable(label),
    reloads: [homeKeys.states(device.id)],
    busyUntilReloaded: homeKeys.states(device.id),
  });
  return { outputs, switching };
};
