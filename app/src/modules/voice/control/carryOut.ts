import type { Question } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { commandDevice } from "@/modules/device/commandDevice";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { fetchAllCapabilities } from "@/modules/device/fetchAllCapabilities";
import { isMarked, QuickPower } from "@/modules/device/QuickPower";
import { setCommand } from "@/modules/device/setCommand";
import { runScene } from "@/modules/scenes/useRunScene";
import { fewAtOnce } from "@/utils/fewAtOnce";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { settingOff } from "@/utils/services/device/Commands";
import { commandThing } from "@/utils/services/device/commandThing";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { failureOf, mayBeDone } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { commandOf, type Catalog, type NamedScene } from "./commandOf";

export interface Feedback {
  readonly message: string;
  readonly ok: boolean;
}

interface Setting {
  readonly services: Services;
  readonly catalog: Catalog;
  readonly confirm: (question: Question) => Promise<boolean>;
  /** Announces the action. False if people have left meanwhile: then it isn't carried out. */
  readonly begin: (message: string) => boolean;
  /** Reports the outcome, or why nothing was done. */
  readonly tell: (feedback: Feedback) => void;
}

const good = (message: string): Feedback => ({ message, ok: true });
const bad = (message: string): Feedback => ({ message, ok: false });

/** After a wall's PIN wasn't entered, that is the reason. Until then people read that it is being done. */
const whyNot = (error: unknown, name: string, otherwise: string) =>
  failureOf(error).kind === "held" ? S.kskNeedsPin(name) : whyNotSwitched(error, name, otherwise);

/** The first output of a device, or the light of a light strip without outputs. */
const readTarget = ({ id: deviceId, name }: DeviceLite, capabilities = DeviceCapabilities.standard) => {
  const isLight = DeviceCapabilities.isLight(capabilities);
  const output = { deviceId, capabilities, channel: 1 };
  return {
    ...output,
    name,
    /** False for a meter or a sensor. */
    switches: isLight || capabilities.output_num !== 0,
    key: isLight ? "light1" : DeviceCapabilities.outputKey(capabilities, 1),
    command: (on: boolean) => setCommand(isLight ? "light" : "output", 1, on, capabilities),
  };
};

type Target = ReturnType<typeof readTarget>;

/** Something that was just turned on can be turned off without a question. */
const takesBack = ({ commands }: Services, { deviceId, key }: Target, on: boolean) =>
  !on && commands.isOpen(thing(deviceId, key));

/** `hear` gets the reason for a failure, even while a stop is being retried, and undefined once it is done. */
const turn = async (
  services: Services,
  { deviceId, name, key, command }: Target,
  on: boolean,
  hear: (why: string | undefined) => void,
) => {
  const to = thing(deviceId, key);
  const done = await commandThing(services, {
    order: { to, stops: !on, name },
    shown: services.live.wish(deviceId, key, on ? "1" : "0"),
    send: (isWished) => commandDevice(services, to, command(on), isWished),
    onTrouble: (error, unsure) => hear(unsure?.(name) ?? whyNot(error, name, S.vcReachFailed(name))),
  });
  if (done) hear(undefined);
};

async function setDevice(
  { services, confirm, begin, tell }: Setting,
  device: DeviceLite,
  on: boolean,
  doubt: string | undefined,
) {
  const { name } = device;
  // Requested in parallel: people who say "stop" should wait for one answer, not for two.
  const names = services.channelNames.load([device.id], on);
  names.catch(() => undefined);
  const numbering = await DeviceCapsStore.instance(services)
    .load(device.id)
    .catch(() => null);
  // With an unknown numbering, a guess could switch its second output.
  if (numbering === null) return tell(bad(S.vcReachFailed(name)));
  const target = readTarget(device, numbering);
  if (!target.switches) return tell(bad(`${name}: ${S.dcpNoOutputs}`));
  const isMeant =
    takesBack(services, target, on) ||
    (await QuickPower.confirm({ load: () => names }, target, on, name, confirm, doubt));
  const turning = on ? S.vcTurningOn(name) : S.vcTurningOff(name);
  if (!isMeant || !begin(turning)) return;
  await turn(services, target, on, (why) => tell(why === undefined ? good(turning) : bad(why)));
}

/** Nobody reads more names than this. */
const mostNamed = 5;

/** With thousands of calls at once, those that wait for a connection would time out. */
const mostAtOnce = 200;

type Named = readonly { readonly name: string }[];

const namesOf = (devices: Named) => {
  const names = devices.slice(0, mostNamed).map(({ name }) => name);
  return (devices.length > mostNamed ? [...names, "…"] : names).join(", ");
};

const unheard = (devices: Named) => `${S.vcSomeFailed(devices.length)} (${namesOf(devices)})`;

async function setAll(
  { services, catalog, confirm, begin, tell }: Setting,
  on: boolean,
  chosen: readonly DeviceLite[] | undefined,
) {
  const devices = chosen ?? (await catalog.devices());
  const active = devices.filter((device) => device.active).map(({ id }) => id);
  const marks = services.channelNames.load(active, on).catch(() => undefined);
  /** Offline, or with an unknown numbering. These aren't switched, and people are told. */
  const silent: DeviceLite[] = [];
  const told = await fetchAllCapabilities(services.client);
  const targets = devices.flatMap((device) => {
    const target = told.has(device.id) ? readTarget(device, told.get(device.id)) : undefined;
    if (target?.switches === false) return [];
    if (target && device.active) return [target];
    silent.push(device);
    return [];
  });
  const count = targets.length + silent.filter(({ active }) => active).length;
  if (count === 0) return tell(bad(chosen && silent.length > 0 ? unheard(silent) : S.vcNoMatch));
  const called = namesOf([...targets, ...silent]);
  const [title, turning] = on
    ? [chosen ? S.chConfirmOn(called) : S.vcAllOnTitle, chosen ? S.vcTurningOn(called) : S.vcAllOn]
    : [chosen ? S.chConfirmOff(called) : S.vcAllOffTitle, chosen ? S.vcTurningOff(called) : S.vcAllOff];
  if (!(await confirm({ title, message: S.vcAllBody(count), confirmLabel: S.yes }))) return;

  if (!begin(turning)) return;
  const names = await marks;
  // Where nobody can tell which of them ask first, none is switched unasked.
  const free = targets.filter(
    (target) => takesBack(services, target, on) || (names && !isMarked(target, names.get(target.deviceId))),
  );
  const skipped = targets.length - free.length;
  const failures = new Map<Target, string>();
  const tellAll = () => {
    const failed = [...failures.keys(), ...silent];
    const ok = failed.length === 0 && free.length > 0;
    const some = failed.length > 0 && unheard(failed);
    const [why] = failed.length === 1 && failures.size === 1 ? failures.values() : [some];
    const lines = [ok ? turning : why, skipped > 0 && S.vcSkippedAsk(skipped)];
    tell({ message: lines.filter(Boolean).join("\n"), ok });
  };
  const inTurn = fewAtOnce(mostAtOnce);
  const turnOne = (target: Target) =>
    inTurn(
      () =>
        new Promise<void>((heard) => {
          const hear = (why: string | undefined) => {
            const isNews = why === undefined ? failures.delete(target) : failures.set(target, why);
            if (isNews) tellAll();
            heard();
          };
          // A device that doesn't answer is retried for a while, without delaying the others.
          void turn(services, target, on, hear).then(heard);
        }),
    );
  await Promise.all(free.map(turnOne));
  if (failures.size === 0) tellAll();
}

async function run(
  { services, confirm, begin, tell }: Setting,
  { id, name, actions }: NamedScene,
  doubt: string | undefined,
) {
  if (doubt && !(await confirm({ title: name, message: doubt, confirmLabel: S.auRun }))) return;
  if (!begin(S.vcRunning(name))) return;
  try {
    const send = () => runScene(services.backend, id);
    const { ok, total } = await services.commands.send({ ...settingOff(actions), name, send });
    if (ok < total) tell(bad(S.scNoResponse(name, total - ok)));
  } catch (error) {
    tell(bad(mayBeDone(error) ? S.cmNoAnswer(name) : whyNot(error, name, S.vcRunFailed(name))));
  }
}

/** Carries out what the words say, and reports the outcome. Never fails. */
export async function carryOut(words: string, setting: Setting): Promise<void> {
  const { catalog, tell } = setting;
  if (words.trim() === "") return tell(bad(S.vcDidntCatch));
  try {
    const command = await commandOf(words, catalog);
    if (!command) tell(bad(S.vcNoMatch));
    else if (command.kind === "none") tell(bad(command.isForLater ? S.vcNotForLater : S.vcDidntCatch));
    else if (command.kind === "all") await setAll(setting, command.on, command.devices);
    else {
      // Quotes what was recognised, if it may mean something else.
      const doubt = command.isSure ? undefined : `“${words}”`;
      if (command.kind === "scene") await run(setting, command.scene, doubt);
      else await setDevice(setting, command.device, command.on, doubt);
    }
  } catch (error) {
    tell(bad(`${S.vcListsFailed}\n${whyNotDone(error, S.tryAgain)}`));
  }
}
