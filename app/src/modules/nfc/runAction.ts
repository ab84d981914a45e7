import { inTime, pause } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { commandDevice } from "@/modules/device/commandDevice";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { isMarked, namesOf, outputName } from "@/modules/device/QuickPower";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import * as read from "@/utils/read";
import { isDenied } from "@/utils/services/device/callDevice";
import { isExpected } from "@/utils/services/device/Commands";
import { commandThing } from "@/utils/services/device/commandThing";
import { failureOf, isGone, when } from "@/utils/services/failure/failureOf";
import { thing, type Thing } from "@/utils/services/device/thing";
import type { KestrinNfcAction } from "./KestrinNfcAction";
import { nfcLabel, NfcStep } from "./NfcStep";
import { readState } from "./readState";

export type RunNeeds = Parameters<typeof commandDevice>[0] &
  Pick<Services, "channelNames" | "commands" | "live">;

/** "unreachable": it was not carried out. "unanswered": it may have been. */
export type NfcOutcome =
  | "done"
  | "refused"
  | "notAllowed"
  | "gone"
  | "unreachable"
  | "unanswered"
  | "asksFirst"
  | "declined";

export interface NfcRun {
  readonly outcome: NfcOutcome;
  readonly label: string;
  /** The device's name; for "asksFirst" the output's. */
  readonly target: string;
  /** The thing that it commands. */
  readonly to: Thing;
  /** It didn't arrive, and sending it again does no harm. */
  readonly retryLater: boolean;
}

export interface RunOptions {
  readonly mayControl: boolean;
  /** Without it, an output that asks for confirmation isn't switched. */
  readonly ask?: ((question: string, why?: string) => Promise<boolean>) | undefined;
  /** It is uncertain whether a tag was tapped at all, so people are asked. */
  readonly isDoubtful?: boolean;
  /** Called before each request to the device. */
  readonly onSend?: (label: string, target: string) => void;
  readonly retries?: number;
}

const lookUpWithin = 8000;

/** Retries a few times, unless the platform refuses, which it would do again. */
const attempts = async <T>(retries: number, attempt: () => Promise<T>, isWished = () => true) => {
  const begunAt = Date.now();
  for (let count = 1; ; count++)
    try {
      return await attempt();
    } catch (error) {
      if (isDenied(error) || count > retries) throw error;
      await pause(count * 800);
      if (!isWished() || !isExpected(begunAt)) throw error;
    }
};

const whyNot = (error: unknown): NfcOutcome => {
  if (isDenied(error)) return isGone(error) ? "gone" : "notAllowed";
  return failureOf(error).kind === "held" ? "declined" : "unreachable";
};

const deviceName = async ({ client }: RunNeeds, { deviceId, name }: KestrinNfcAction) => {
  const asked = client.getDeviceService().getDeviceInfo(deviceId);
  const info = await inTime(asked, lookUpWithin).catch(() => undefined);
  return read.trimmed(info?.label) ?? read.trimmed(info?.name) ?? read.trimmed(name) ?? S.ctDevice;
};

/** Undefined if the device's numbering is unknown: a guess could switch the wrong output. */
const capabilitiesOf = (needs: RunNeeds, deviceId: string) =>
  inTime(DeviceCapsStore.instance(needs).load(deviceId), lookUpWithin).then(
    (told) => told ?? DeviceCapabilities.standard,
    when((error) => !isDenied(error), undefined),
  );

const notRun = { label: "", target: "", to: thing(), retryLater: false };

/** Carries out the action of a tag, if a tag may do that. Never fails. */
export const runAction = async (
  needs: RunNeeds,
  action: KestrinNfcAction,
  options: RunOptions,
): Promise<NfcRun> => {
  const step = NfcStep.of(action);
  if (!step || !options.mayControl) return { ...notRun, outcome: step ? "notAllowed" : "refused" };
  return runStep(needs, action, step, options).catch((error) => ({ ...notRun, outcome: whyNot(error) }));
};

/** Throws if the platform denies the right or has no such device. */
const runStep = async (
  needs: RunNeeds,
  action: KestrinNfcAction,
  step: NfcStep,
  { ask, isDoubtful, onSend, retries = 2 }: RunOptions,
): Promise<NfcRun> => {
  const { commands, live } = needs;
  const deviceId = action.deviceId.toLowerCase();
  const { kind, number, value } = step;
  const isOutput = kind === "output";
  const device = deviceName(needs, { ...action, deviceId });
  const marks = isOutput ? namesOf(needs.channelNames, deviceId, value !== 0) : Promise.resolve([]);
  const capabilities = isOutput ? await capabilitiesOf(needs, deviceId) : DeviceCapabilities.standard;
  const output = { capabilities: capabilities ?? DeviceCapabilities.standard, channel: number };
  const key = isOutput ? DeviceCapabilities.outputKey(output.capabilities, number) : `${kind}${number}`;
  const to = thing(deviceId, key);
  const words = async () => {
    const name = isOutput ? outputName(output, await marks, undefined, "") : "";
    return { to, label: nfcLabel(step, name), target: await device };
  };
  const ended = async (outcome: NfcOutcome): Promise<NfcRun> => {
    const mayComeLater = ["unreachable", "unanswered"].includes(outcome) && value !== undefined;
    const retryLater = mayComeLater && !(isOutput && isMarked(output, await marks));
    return { ...(await words()), outcome, retryLater };
  };

  const lan = LanControlService.instance(needs);
  if (!capabilities && !(await lan.load(), lan.endpoint(deviceId))) return ended("unreachable");

  const { label, target } = await words();
  // Before the state of a toggle is read: it may change while people read the question.
  if (isDoubtful && !(await ask?.(S.nflMeant(label, target), S.nflMeantBody))) return ended("declined");
  const isCode = kind === "ir" || kind === "rf";
  let on = value === 1;
  if (!isCode && value === undefined) {
    // A device may take half a minute to tell its state.
    onSend?.(label, target);
    const state = await attempts(retries, () => readState(needs, deviceId, step, capabilities)).catch(whyNot);
    if (typeof state === "string") return ended(state);
    on = !state;
  }

  if (!isDoubtful && isOutput && (on || !commands.isOpen(to))) {
    const names = await marks;
    if (!names || isMarked(output, names)) {
      const called = outputName(output, names);
      // If the names aren't known, a later retry will find out.
      if (!ask) return names ? { ...(await ended("asksFirst")), target: called } : ended("unreachable");
      if (!(await ask(on ? S.chConfirmOn(called) : S.chConfirmOff(called)))) return ended("declined");
    }
  }

  onSend?.(label, target);
  const { local, ...command } = NfcStep.command(step, on, capabilities);
  const call = capabilities && command.call && { ...command.call, timeout: 8000 };
  // No retry for a code: received twice, it would switch a television on and off again.
  let isNewest = () => true;
  const send = (isWished: () => boolean, isLast = isWished) => {
    isNewest = isLast;
    return attempts(
      isCode ? 0 : retries,
      () => commandDevice(needs, to, { call, refusedBy: "tag", local }, isWished),
      isWished,
    );
  };
  // A newer command for the same thing reports its own outcome, so this one ends as "declined".
  const outcome = await new Promise<NfcOutcome>((tell) => {
    const done = commandThing(needs, {
      order: { to, name: `${target} ${label}`, stops: !isCode && !on, each: isCode },
      shown: live.wish(deviceId, key, on ? "1" : "0"),
      send,
      onTrouble: (error, unsure) => tell(call && unsure ? "unanswered" : whyNot(error)),
    });
    void done.then((answer) => tell(answer && isNewest() ? "done" : "declined"));
  });
  return ended(outcome);
};
