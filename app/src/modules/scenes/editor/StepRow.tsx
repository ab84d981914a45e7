/*
 * Draws one step of a scene as a row with a button that removes it. A step kept in its stored form
 * is described by the automation wording; any other goes to ActionRow, which looks up the device's
 * present name and, for a stored output, its capabilities. With those it decides between naming an
 * unfamiliar method and summing up the action with a fitting glyph.
 */
import type { ReactNode } from "react";
import OtherIcon from "~icons/material-symbols/bolt-rounded";
import SirenIcon from "~icons/material-symbols/campaign-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import ClearedIcon from "~icons/material-symbols/flag-outline-rounded";
import FlagIcon from "~icons/material-symbols/flag-rounded";
import WaitIcon from "~icons/material-symbols/hourglass-empty-rounded";
import NoticeIcon from "~icons/material-symbols/notifications-outline-rounded";
import OffIcon from "~icons/material-symbols/toggle-off-outline";
import OnIcon from "~icons/material-symbols/toggle-on";
import AnalogIcon from "~icons/material-symbols/tune-rounded";
import { Ks, KsIconButton, KsRow } from "@/config/themes";
import { useDevice } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import { actionWords } from "@/modules/automation/actionWords";
import { otherMethodOf } from "@/modules/automation/Automation";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import * as read from "@/utils/read";
import type { SceneStep } from "../Scene";
import { SceneAction } from "../SceneAction";
import { summaryIn } from "../sceneWording";

const { success, danger, violet } = Ks.palette;
/**
 * The muted text colour, for whatever is off, cleared or silent.
 */
const idle = "var(--ks-text-lo)";

/**
 * Picks icon and tint by kind, and by value where the kind has two states. A flag with a true
 * value gets the filled flag in the success colour, a cleared one the outlined flag in the muted
 * colour.
 */
const glyphOf = ({ kind, value }: SceneAction) => {
  // An analog output has a level and no on or off, so its value isn't looked at.
  if (kind === "dac") return { icon: AnalogIcon, tint: violet };
  // A sounding siren is tinted as danger and not as success, unlike the other kinds when they are
  // on.
  if (kind === "siren") return { icon: SirenIcon, tint: value ? danger : idle };
  const [on, off] = kind === "flag" ? [FlagIcon, ClearedIcon] : [OnIcon, OffIcon];
  return value ? { icon: on, tint: success } : { icon: off, tint: idle };
};

/**
 * The keys are typed as unknown so that the type field of a stored step can be looked up
 * unchecked. Types that aren't listed get the bolt.
 */
const keptIcons = new Map<unknown, typeof OtherIcon>([
  ["delay", WaitIcon],
  ["notify", NoticeIcon],
]);

/**
 * Stands in for the names that a stored step refers to by id, as none are looked up here.
 */
const nameless = { device: () => S.aeDevice, home: () => "…", scene: () => "…" };

/** One step of a scene. Steps that the app can't edit, such as a wait, are listed too. */
export const StepRow = ({ step, onRemove }: { step: SceneStep; onRemove: () => void }) => {
  const remove = <KsIconButton icon={CloseIcon} label={S.scRemoveAction} size={20} onClick={onRemove} />;
  // Must come before the stored form is read below, since it narrows the step to the kept kind.
  if (step.kind !== "kept") return <ActionRow action={step} trailing={remove} />;
  const stored = read.object(step.stored);
  return (
    <KsRow
      icon={keptIcons.get(stored["type"]) ?? OtherIcon}
      title={actionWords(stored, nameless) || "…"}
      trailing={remove}
    />
  );
};

const ActionRow = ({ action, trailing }: { action: SceneAction; trailing: ReactNode }) => {
  // Only an action with a stored index needs the capabilities; for others the query stays
  // disabled.
  const isStoredOutput = action.storedIndex !== undefined;
  // The stored name may be a former one.
  const name = useDevice(action.deviceId).data?.name ?? action.deviceName;
  // Hooks have to run in the same order at each render, so this one is called in any case and
  // switched off by its option.
  const { data } = useCapabilities(action.deviceId, { enabled: isStoredOutput });
  // Null and undefined differ here: null means that standard numbering applies, while undefined
  // means there is no answer yet and is passed on as it is.
  const capabilities = data === null ? DeviceCapabilities.standard : data;
  // A command that the editor doesn't know must not pass for a switch.
  const method = isStoredOutput && capabilities && otherMethodOf(action.stored, capabilities);
  // Shows the method's own name under the neutral bolt.
  if (method) return <KsRow icon={OtherIcon} title={name} subtitle={method} trailing={trailing} />;
  // Until capabilities are there, the summary uses the action's own numbers and may change once
  // they arrive.
  const shown = capabilities ? SceneAction.resolved(action, capabilities) : action;
  return <KsRow {...glyphOf(action)} title={name} subtitle={summaryIn(shown)} trailing={trailing} />;
};
