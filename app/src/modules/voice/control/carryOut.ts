import type { Question } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { thingOf, type Output } from "@/modules/device/outputs";
import { namesOf, QuickPower } from "@/modules/device/QuickPower";
import { runScene } from "@/modules/scenes/runScene";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { callDevice } from "@/utils/services/device/callDevice";
import { TakenBack } from "@/utils/services/device/Commands";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { commandOf, type Catalog, type NamedScene } from "./commandOf";

export interface Feedback {
  readonly message: string;
  readonly ok: boolean;
}

interface Setting {
  readonly services: Services;
  readonly catalog: Catalog;
  readonly confirm: (question: Question) => Promise<boolean>;
  /** Says what is about to be done. False when people have meanwhile gone away: then it isn't done. */
  readonly begin: (message: string) => boolean;
  /** How it went, or why nothing was done. */
  readonly tell: (feedback: Feedback) => void;
}

const good = (message: string): Feedback => ({ message, ok: true });
const bad = (message: string): Feedback => ({ message, ok: false });

/** What people call a device's first output by. */
type Target = Output & { readonly name: string };

/** Undefined when nobody can tell how the device counts: a guess could switch its second output. */
const firstOutputOf = (services: Services, { id: deviceId, name }: DeviceLite): Promise<Target | undefined> =>
  DeviceCapsStore.instance(services)
    .load(deviceId)
    .then(
      (capabilities = DeviceCapabilities.standard) => ({ deviceId, name, capabilities, channel: 1 }),
      () => undefined,
    );

/** Of a light strip without outputs, people mean the light. */
const isLight = ({ capabilities: { wled, output_num } }: Target) => wled && output_num === 0;
const thing = (target: Target) => (isLight(target) ? `${target.deviceId} light1` : thingOf(target));

/**
 * The key under which it asks first, if it does. Companies mark "do1" also where the device has another key for it. What
 * was started a moment ago stops without a question.
 */
const askingKey = (
  { commands }: Services,
  target: Target,
  on: boolean,
  names: readonly ChannelName[] | undefined,
) =>
  !on && commands.isOpen(thing(target))
    ? undefined
    : [DeviceCapabilities.outputKey(target.capabilities, 1), "do1"].find((key) => asksFirst(key, names));

type Failures = ReadonlyMap<Target, unknown>;

/** Switches them all, and tells how it went: as soon as all have had their time, and again after further tries. */
async function turn(
  { client, commands, live }: Services,
  targets: readonly Target[],
  on: boolean,
  tellHow: (failures: Failures, isSentAgain: boolean) => void,
) {
  const failures = new Map<Target, unknown>();
  const light = { method: "setWled", params: { id: 1, on: Number(on) }, timeout: 5000 };
  const all = targets.map((target) => {
    const key = DeviceCapabilities.outputKey(target.capabilities, 1);
    return { target, shown: live.wish(target.deviceId, key, on ? "1" : "0") };
  });
  let silent = all;
  const switchOne = async ({ target, shown }: (typeof all)[number]) => {
    try {
      if (isLight(target)) await callDevice(client, target.deviceId, { ...light, refusedBy: "usual" });
      else await QuickPower.set(client, target, on);
      failures.delete(target);
      shown.keep();
    } catch (error) {
      failures.set(target, error);
      shown.undo();
    }
  };
  const send = async () => {
    // It also goes out again after what it may have overtaken, and then to all.
    await Promise.all((silent.length > 0 ? silent : all).map(switchOne));
    silent = all.filter(({ target }) => mayBeDone(failures.get(target)));
    if (silent[0]) throw failures.get(silent[0].target);
  };
  const onSilence = () => tellHow(failures, true);
  try {
    await commands.send({ to: targets.map(thing), stops: !on, send, onSilence });
  } catch (error) {
    if (error instanceof TakenBack) return;
  }
  tellHow(failures, false);
}

const whyNot = (failures: Failures, isSentAgain: boolean) => {
  const [[{ name }, error] = [{ name: "" }], ...others] = failures;
  if (others.length > 0)
    return [...failures.values()].every(mayBeDone)
      ? S.vcSomeFailed(failures.size)
      : S.cmFinishedFailed(failures.size);
  if (mayBeDone(error)) return isSentAgain ? S.cmSentAgain(name) : S.cmNoAnswer(name);
  return whyNotSwitched(error, name, S.vcReachFailed(name));
};

async function setDevice({ services, confirm, begin, tell }: Setting, device: DeviceLite, on: boolean) {
  const { id, name } = device;
  const [target, names] = await Promise.all([
    firstOutputOf(services, device),
    namesOf(services.channelNames, id),
  ]);
  if (!target) return tell(bad(S.vcReachFailed(name)));
  const key = askingKey(services, target, on, names);
  if (key !== undefined) {
    const called = channelNameFor(key, names, name, name);
    const title = on ? S.chConfirmOn(called) : S.chConfirmOff(called);
    if (!(await confirm({ title, message: S.chConfirmBody, confirmLabel: S.yes }))) return;
  }
  const turning = on ? S.vcTurningOn(name) : S.vcTurningOff(name);
  if (!begin(turning)) return;
  await turn(services, [target], on, (failures, isSentAgain) =>
    tell(failures.size > 0 ? bad(whyNot(failures, isSentAgain)) : good(turning)),
  );
}

async function setAll({ services, catalog, confirm, begin, tell }: Setting, on: boolean) {
  const online = (await catalog.devices()).filter(({ active }) => active);
  const targets = (await Promise.all(online.map((device) => firstOutputOf(services, device)))).filter(
    (target) => target?.capabilities.output_num !== 0,
  );
  if (targets.length === 0) return tell(bad(S.vcNoMatch));
  const title = on ? S.vcAllOnTitle : S.vcAllOffTitle;
  if (!(await confirm({ title, message: S.vcAllBody(targets.length), confirmLabel: S.yes }))) return;

  const turning = on ? S.vcAllOn : S.vcAllOff;
  if (!begin(turning)) return;
  const known = targets.filter((target) => target !== undefined);
  const names = await services.channelNames
    .load(known.map(({ deviceId }) => deviceId))
    .catch(() => undefined);
  const free = known.filter(
    (target) => askingKey(services, target, on, names?.get(target.deviceId)) === undefined,
  );
  const [unknown, skipped] = [targets.length - known.length, known.length - free.length];
  await turn(services, free, on, (failures, isSentAgain) => {
    const isDone = failures.size + unknown === 0;
    const lines = [
      failures.size > 0 && whyNot(failures, isSentAgain),
      unknown > 0 && S.vcSomeFailed(unknown),
      isDone && free.length > 0 && turning,
      skipped > 0 && S.vcSkippedAsk(skipped),
    ];
    tell({ message: lines.filter(Boolean).join("\n"), ok: isDone && free.length > 0 });
  });
}

async function run({ services, begin, tell }: Setting, { id, name, deviceIds }: NamedScene) {
  if (!begin(S.vcRunning(name))) return;
  try {
    const send = () => runScene(services.backend, id);
    const { ok, total } = await services.commands.send({ to: deviceIds, stops: false, each: true, send });
    if (ok < total) tell(bad(S.scNoResponse(name, total - ok)));
  } catch (error) {
    tell(bad(mayBeDone(error) ? S.cmNoAnswer(name) : sayWhy(error, () => S.vcRunFailed(name))));
  }
}

/** Does what the words say, and tells how it goes. Never fails. */
export async function carryOut(words: string, setting: Setting): Promise<void> {
  const { catalog, tell } = setting;
  if (words.trim() === "") return tell(bad(S.vcDidntCatch));
  try {
    const command = await commandOf(words, catalog);
    if (!command) tell(bad(S.vcNoMatch));
    else if (command.kind === "forbidden") tell(bad(S.vcDidntCatch));
    else if (command.kind === "all") await setAll(setting, command.on);
    else if (command.kind === "scene") await run(setting, command.scene);
    else await setDevice(setting, command.device, command.on);
  } catch (error) {
    tell(bad(`${S.vcListsFailed}\n${whyNotDone(error, S.tryAgain)}`));
  }
}
