import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { namesOf } from "@/modules/device/QuickPower";
import { inTime } from "@/utils/inTime";
import * as read from "@/utils/read";
import type { OfAccount } from "@/utils/services/account/madeOnDemand";
import { asksFirst, channelNameFor } from "@/utils/services/brand/channelNames";
import { callDevice, isDenied } from "@/utils/services/device/callDevice";
import { isGone, when } from "@/utils/services/failure/failureOf";
import type { KestrinNfcAction } from "./KestrinNfcAction";
import { nfcLabel, NfcStep } from "./NfcStep";
import { readState } from "./readState";

export type RunNeeds = Pick<Services, "client" | "channelNames"> & OfAccount;

export type NfcOutcome =
  | "done"
  | "refused"
  | "notAllowed"
  | "gone"
  | "unreachable"
  | "asksFirst"
  | "declined";

export interface NfcRun {
  readonly outcome: NfcOutcome;
  readonly label: string;
  /** The device's name; for "asksFirst" the output's. */
  readonly target: string;
  /** It did not arrive, and does no harm when it is sent again. */
  readonly retryLater: boolean;
}

export interface RunOptions {
  readonly mayControl: boolean;
  /** Without it, an output that asks first is left alone. */
  readonly ask?: ((question: string) => Promise<boolean>) | undefined;
  readonly onSend?: (label: string, target: string) => void;
  readonly retries?: number;
}

const lookUpWithin = 8000;

/** Undefined when every attempt failed. Fails when the platform says no, which it would again. */
const attempts = async <T>(retries: number, attempt: () => Promise<T>) => {
  for (let count = 0; count <= retries; count++) {
    if (count > 0) await new Promise((resolve) => setTimeout(resolve, count * 800));
    try {
      return { result: await attempt() };
    } catch (error) {
      if (isDenied(error)) throw error;
      // The next one may get through.
    }
  }
  return undefined;
};

const deviceName = async ({ client }: RunNeeds, { deviceId, name }: KestrinNfcAction) => {
  const asked = client.getDeviceService().getDeviceInfo(deviceId);
  const info = await inTime(asked, lookUpWithin).catch(() => undefined);
  return read.trimmed(info?.label) ?? read.trimmed(info?.name) ?? read.trimmed(name) ?? S.ctDevice;
};

/**
 * Fails when the platform says no. `capabilities` is undefined when nobody can tell how the device counts: a guess could switch the next output.
 * `isMarked` is undefined when nobody can tell whether the output asks first.
 */
const lookUpOutput = async (needs: RunNeeds, deviceId: string, number: number) => {
  const [capabilities, names] = await Promise.all([
    inTime(DeviceCapsStore.instance(needs).load(deviceId), lookUpWithin).then(
      (told) => told ?? DeviceCapabilities.standard,
      when((error) => !isDenied(error), undefined),
    ),
    namesOf(needs.channelNames, deviceId),
  ]);
  const key = DeviceCapabilities.outputKey(capabilities ?? DeviceCapabilities.standard, number);
  // The company's marks stand under "do", whatever the device calls its outputs.
  const isMarked = names && (asksFirst(key, names) || asksFirst(`do${number}`, names));
  return { capabilities, isMarked, name: channelNameFor(key, names, undefined, "") };
};

const noOutput = { capabilities: DeviceCapabilities.standard, isMarked: false, name: "" };

const notRun = { label: "", target: "", retryLater: false };

/** Does what a tag says, if a tag may. Never fails. */
export const runAction = async (
  needs: RunNeeds,
  action: KestrinNfcAction,
  options: RunOptions,
): Promise<NfcRun> => {
  const step = NfcStep.of(action);
  if (!step) return { ...notRun, outcome: "refused" };
  if (!options.mayControl) return { ...notRun, outcome: "notAllowed" };
  return runStep(needs, action, step, options).catch((error: unknown) => ({
    ...notRun,
    outcome: isGone(error) ? "gone" : "notAllowed",
  }));
};

/** Fails when the platform denies the right, or has no such device. */
const runStep = async (
  needs: RunNeeds,
  action: KestrinNfcAction,
  step: NfcStep,
  { ask, onSend, retries = 2 }: RunOptions,
): Promise<NfcRun> => {
  const { client } = needs;
  const deviceId = action.deviceId.toLowerCase();
  const [target, { capabilities, isMarked, name }] = await Promise.all([
    deviceName(needs, { ...action, deviceId }),
    step.kind === "output" ? lookUpOutput(needs, deviceId, step.number) : noOutput,
  ]);
  const label = nfcLabel(step, name);
  const ended = (outcome: NfcOutcome): NfcRun => ({
    outcome,
    label,
    target,
    retryLater: outcome === "unreachable" && step.value !== undefined && !isMarked,
  });
  if (!capabilities) return ended("unreachable");

  const isCode = step.kind === "ir" || step.kind === "rf";
  let on = step.value === 1;
  if (!isCode && step.value === undefined) {
    const state = await attempts(retries, () => readState(client, deviceId, step, capabilities));
    if (!state) return ended("unreachable");
    on = !state.result;
  }

  if (isMarked ?? true) {
    const called = name || S.ctOutputN(step.number);
    // Where nobody can tell, a later try will.
    if (!ask) return isMarked ? { ...ended("asksFirst"), target: called } : ended("unreachable");
    if (!(await ask(on ? S.chConfirmOn(called) : S.chConfirmOff(called)))) return ended("declined");
  }

  onSend?.(label, target);
  const call = NfcStep.rpc(step, capabilities, on);
  // A code that arrives twice would switch a television on and off again.
  const sent = await attempts(isCode ? 0 : retries, () =>
    callDevice(client, deviceId, { ...call, refusedBy: "tag" }),
  );
  return ended(sent ? "done" : "unreachable");
};
