import { useServices } from "@/core/context/services";
import { useAction, type ActionOptions } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { useKnown } from "@/core/live/useKnown";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { thing } from "@/utils/services/device/thing";
import { commandDevice, type DeviceCommand } from "./commandDevice";

export interface ChannelOptions<T> extends Pick<ActionOptions<number, unknown>, "confirm"> {
  readonly deviceId: string;
  /** Under which the device reports it. All views of it share that, and its name in the line of commands. */
  readonly key: string;
  /** What a report of it means. */
  readonly read: (said: string) => T | undefined;
  /** What people are told of it by. A question has the company's name for it, if there is one. */
  readonly name: string;
  /** What a device says that has no words of its own. */
  readonly failed?: string;
  /** What was fetched with the list that shows it. */
  readonly reported?: LiveValue | undefined;
  readonly command: (value: number) => DeviceCommand;
  /** False where 0 only is a number, as for a counter. */
  readonly stopsAtZero?: boolean;
  /** For what people set again and again while they look for the right value. */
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
    failed: (error) => whyNotSwitched(error, name, failed),
  });
  return {
    known,
    state,
    /** Undefined for people who may only look. */
    set: mayControl ? (value: number) => void run(value) : undefined,
  };
};
