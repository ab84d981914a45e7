import type { Question } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import type { Output } from "@/modules/device/outputs";
import { namesOf, QuickPower } from "@/modules/device/QuickPower";
import { SceneApi } from "@/modules/scenes/SceneApi";
import { asksFirst, channelNameFor, type ChannelName } from "@/utils/services/brand/channelNames";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { callDevice, isDenied } from "@/utils/services/device/callDevice";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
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

/** Undefined when nobody can tell how the device counts: a guess could switch its second output. */
const firstOutputOf = (services: Services, deviceId: string): Promise<Output | undefined> =>
  DeviceCapsStore.instance(services)
    .load(deviceId)
    .then(
      (capabilities = DeviceCapabilities.standard) => ({ deviceId, capabilities, channel: 1 }),
      () => undefined,
    );

/** The key under which it asks first, if it does. Companies mark "do1" also where the device has another key for it. */
const askingKey = ({ capabilities }: Output, names: readonly ChannelName[] | undefined) =>
  [DeviceCapabilities.outputKey(capabilities, 1), "do1"].find((key) => asksFirst(key, names));

/** Of a light strip without outputs, people mean the light. */
const switchLight = ({ client }: Services, deviceId: string, on: boolean) =>
  callDevice(client, deviceId, {
    method: "setWled",
    params: { id: 1, on: Number(on) },
    timeout: 5000,
    refusedBy: "usual",
  });

/** Undefined when it was switched. Never fails. */
const failureOf = (
  services: Services,
  output: Output,
  on: boolean,
): Promise<{ error: unknown } | undefined> => {
  const { wled, output_num } = output.capabilities;
  const sending =
    wled && output_num === 0
      ? switchLight(services, output.deviceId, on)
      : QuickPower.set(services.client, output, on);
  return sending.then(
    () => undefined,
    (error: unknown) => ({ error }),
  );
};

async function setDevice({ services, confirm, begin, tell }: Setting, { id, name }: DeviceLite, on: boolean) {
  const [output, names] = await Promise.all([
    firstOutputOf(services, id),
    namesOf(services.channelNames, id),
  ]);
  if (!output) return tell(bad(S.vcReachFailed(name)));
  const key = askingKey(output, names);
  if (key !== undefined) {
    const called = channelNameFor(key, names, name, name);
    const title = on ? S.chConfirmOn(called) : S.chConfirmOff(called);
    if (!(await confirm({ title, message: S.chConfirmBody, confirmLabel: S.yes }))) return;
  }
  if (!begin(on ? S.vcTurningOn(name) : S.vcTurningOff(name))) return;
  const failure = await failureOf(services, output, on);
  if (failure) tell(bad(whyNotSwitched(failure.error, name, S.vcReachFailed(name))));
}

async function setAll({ services, catalog, confirm, begin, tell }: Setting, on: boolean) {
  const online = (await catalog.devices()).filter(({ active }) => active);
  const outputs = (await Promise.all(online.map(({ id }) => firstOutputOf(services, id)))).filter(
    (output) => output?.capabilities.output_num !== 0,
  );
  if (outputs.length === 0) return tell(bad(S.vcNoMatch));
  const title = on ? S.vcAllOnTitle : S.vcAllOffTitle;
  if (!(await confirm({ title, message: S.vcAllBody(outputs.length), confirmLabel: S.yes }))) return;

  const turning = on ? S.vcAllOn : S.vcAllOff;
  if (!begin(turning)) return;
  const known = outputs.filter((output) => output !== undefined);
  const names = await services.channelNames
    .load(known.map(({ deviceId }) => deviceId))
    .catch(() => undefined);
  const free = known.filter((output) => askingKey(output, names?.get(output.deviceId)) === undefined);
  const failures = (await Promise.all(free.map((output) => failureOf(services, output, on)))).filter(Boolean);

  const skipped = known.length - free.length;
  const failed = outputs.length - known.length + failures.length;
  const note = skipped > 0 ? `\n${S.vcSkippedAsk(skipped)}` : "";
  if (failed > 0 && failures.every((failure) => isDenied(failure?.error))) tell(bad(S.cmNoAccess));
  else if (failed > 0) tell(bad(S.vcSomeFailed(failed) + note));
  else if (free.length === 0) tell(bad(S.vcSkippedAsk(skipped)));
  else tell(good(turning + note));
}

async function runScene({ services, begin, tell }: Setting, { id, name }: NamedScene) {
  if (!begin(S.vcRunning(name))) return;
  try {
    const { ok, total } = await SceneApi.run(services.backend, id);
    if (ok < total) tell(bad(S.scNoResponse(name, total - ok)));
  } catch (error) {
    tell(bad(sayWhy(error, () => S.vcRunFailed(name))));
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
    else if (command.kind === "scene") await runScene(setting, command.scene);
    else await setDevice(setting, command.device, command.on);
  } catch (error) {
    tell(bad(`${S.vcListsFailed}\n${whyNotDone(error, S.tryAgain)}`));
  }
}
