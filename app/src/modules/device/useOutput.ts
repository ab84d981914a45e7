import { useRef, useState } from "react";
import { showErrorNotification, showSnack } from "@/config/themes";
import { useLogin, useServices, type Services } from "@/core/context/services";
import { useLive } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { keptChannelNames } from "@/modules/local_control/keptChannelNames";
import { isConnectionError } from "@/utils/services/failure/failureOf";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import { isFinal } from "@/utils/services/device/callDevice";
import { OffWins } from "@/utils/services/device/OffWins";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { newer, type LiveValue } from "@/utils/services/live/LiveValues";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { isOn, type Output } from "./outputs";
import { QuickPower } from "./QuickPower";

/** What became of a command. @public */
export type CommandState = "sent" | "done" | "failed";

interface Command {
  readonly id: symbol;
  readonly on: boolean;
  /** When the newest reading was made that people saw as they switched. */
  readonly seen: number;
  /** Undefined once there is nothing more to tell. */
  readonly state: CommandState | undefined;
}

export interface OutputOptions {
  readonly online: boolean;
  /** What the question calls it, unless the company has a name for it. */
  readonly name: string;
  /** What was fetched with the list that shows it. */
  readonly reported?: LiveValue | undefined;
  /**
   * For another road than the platform alone. It counts what it has done, and tries no second road for a command that
   * isn't wished any more: that would start again what has been stopped.
   */
  readonly send?: (output: Output, on: boolean, isWished: () => boolean) => Promise<void>;
  /** Who knows which outputs ask first, where that isn't the backend. */
  readonly channelNames?: Pick<ChannelNamesStore, "load">;
  /** Tells people in another way than the usual one. */
  readonly onFailed?: (error: unknown) => void;
}

/** Only for a failure, so it stays out of the first download. */
const findWayOnWifi = async (services: Services, { deviceId }: Output) => {
  const { wayOnWifi } = await import("./lan/wayOnWifi");
  return wayOnWifi(services, deviceId);
};

/** How long the outcome stands beside the switch. The device's own report arrives in this time. */
const shownFor = { done: 1200, failed: 4000 };

/**
 * @public A switch that shows its new position at once, by an optimistic update. It is laid over the readings and never
 * written into them: after a failure, or when a newer reading comes, the reading shows. Quick flips all go out, in their
 * order: whoever has started a machine by mistake must be able to stop it.
 */
export const useOutput = (output: Output, options: OutputOptions) => {
  const { online, name, reported, send, onFailed } = options;
  const services = useServices();
  const { client, login, cloudStatus, live, review } = services;
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const key = DeviceCapabilities.outputKey(output.capabilities, output.channel);
  const reading = useLive(output.deviceId, "TIMESERIES", key, reported);
  const [command, setCommand] = useState<Command>();
  // While it is found out whether to ask first, the switch hasn't moved yet.
  const isAsking = useRef(false);
  const last = useRef<symbol>(undefined);
  const [offWins] = useState(() => new OffWins());

  const isOutdated = command && !command.state && (reading?.ts ?? 0) > command.seen;
  const holds = command && command.state !== "failed" && !isOutdated;

  const change = async (on: boolean) => {
    const userId = login.state.getState().user?.id?.id;
    if (isAsking.current) return;
    isAsking.current = true;
    const isAway = !cloudStatus.reachable.getState();
    const usualNames = isAway ? keptChannelNames(services, false) : services.channelNames;
    const asked = QuickPower.confirm(options.channelNames ?? usualNames, output, on, name);
    if (!(await asked.finally(() => (isAsking.current = false)))) return;
    // People may have thought about the question for a while.
    const newest = newer(live.read({ deviceId: output.deviceId, type: "TIMESERIES", key }), reported);
    const sent: Command = { id: Symbol("command"), on, seen: newest?.ts ?? 0, state: "sent" };
    /** Says nothing when people have switched again in the meantime. */
    const show = (next: Partial<Command> | undefined) =>
      setCommand((now) => (now?.id === sent.id ? next && { ...now, ...next } : now));
    setCommand(sent);
    last.current = sent.id;
    try {
      const isWished = () => last.current === sent.id;
      await offWins.send(on, () => (send ? send(output, on, isWished) : QuickPower.set(client, output, on)));
      if (!send) void review.controlSucceeded();
      show({ state: "done" });
      setTimeout(() => show({ state: undefined }), shownFor.done);
    } catch (error) {
      cloudStatus.reportFailure();
      show({ state: "failed" });
      setTimeout(() => show(undefined), shownFor.failed);
      // Of one that people have taken back since, they needn't hear.
      if (last.current !== sent.id || login.state.getState().user?.id?.id !== userId) return;
      if (onFailed) return onFailed(error);
      const hasTriedAll = send !== undefined || isFinal(error);
      const onTap = hasTriedAll ? undefined : await findWayOnWifi(services, output).catch(() => undefined);
      const away = onTap ? S.lnCloudDown : S.cmOffline;
      const why = whyNotSwitched(error, name, isConnectionError(error) ? away : S.dcpFailed);
      if (onTap) showSnack(why, { action: { label: S.lnUseLocal, onTap } });
      else showErrorNotification(why);
    }
  };

  return {
    /** Undefined until somebody has told. */
    on: holds ? command.on : reading && isOn(reading.value),
    state: command?.state,
    /** Undefined for a device that can't hear it, and for people who may only look. */
    change: online && mayControl ? (on: boolean) => void change(on) : undefined,
  };
};
