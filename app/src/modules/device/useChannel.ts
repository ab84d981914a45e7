import { useServices } from "@/core/context/services";
import { useAction, type ActionOptions } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { useKnown } from "@/core/live/useKnown";
import { S } from "@/generated/S";
import { hasNoNetwork } from "@/platform/net/network";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { thing } from "@/utils/services/device/thing";
import { commandDevice, type DeviceCommand } from "./commandDevice";

export interface ChannelOptions<T> extends Pick<ActionOptions<number, unknown>, "confirm"> {
  readonly deviceId: string;
  /** The key under which the device reports it. All views share it, and it names the thing in the queue of commands. */
  readonly key: string;
  /** Parses a reported value. */
  readonly read: (said: string) => T | undefined;
  /** Its name in messages. A confirmation uses the company's name for it, if there is one. */
  readonly name: string;
  /** The message if the device refuses without a reason of its own. */
  readonly failed?: string;
  /** What was fetched with the list that shows it. */
  readonly reported?: LiveValue | undefined;
  readonly command: (value: number) => DeviceCommand;
  /** False if 0 is just a number, as for a counter. */
  readonly stopsAtZero?: boolean;
  /** Debounces, in milliseconds, what people adjust in many steps. */
  readonly pause?: number;
}

/** @public Something that a device reports, and that people set. Every view shows their wish at once. */
export const useChannel = <T>(options: ChannelOptions<T>) => {
  const {
    deviceId,
    key,
    read,
    name,
    failed = S.dcpFailed,
    reported,
    stopsAtZero = true,
    confirm,
    pause,
  } = options;
  const services = useServices();
  const to = thing(deviceId, key);
  const mayControl = whoMayControl(useViewer());
  const known = useKnown({ deviceId, type: "TIMESERIES", key }, read, reported);
  const { run, state } = useAction<number>({
    command: (value) => ({
      to,
      stops: stopsAtZero && !value,
      name,
      pause,
      does: options.command(value).call,
    }),
    ...(confirm && { confirm }),
    atOnce: (value) => services.live.wish(deviceId, key, String(value)),
    run: (value, _, isWished) => commandDevice(services, to, options.command(value), isWished),
    // Without a network it isn't the device that is out of reach.
    failed: (error) => whyNotSwitched(error, name, hasNoNetwork() ? S.cmOffline : failed),
  });
  return {
    known,
    state,
    /** Undefined for people who may only look. */
    set: mayControl ? (value: number) => void run(value) : undefined,
  };
};
