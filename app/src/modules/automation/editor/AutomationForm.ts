/*
 * Turns stored automations into what the editor holds and back into the document to save. A form
 * starts in `formOf` or `newForm`, is checked by `problemOf` and is written by `documentOf`. The
 * form remembers the automation it was opened from, so that saving can merge edits into the stored
 * trigger instead of rewriting it. Conditions and actions carry a row number for the lists on
 * screen.
 */
import { S } from "@/generated/S";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { phoneTimeZone } from "@/platform/timeZone";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { typedPlace } from "@/utils/typedNumber";
import { serverNow } from "@/utils/serverTime";
import { asRow, type Row } from "@/widgets/form/rows";
import type { Automation } from "../Automation";
import { automationActionToBackend, readAction, type EditorAction } from "./action";
import { conditionToBackend, readCondition, type EditorCondition } from "./condition";
import type { Preset } from "./preset";
import { newTrigger, readTrigger, triggerKinds, triggerToBackend, type EditorTrigger } from "./trigger";
import { withChanges } from "./withChanges";

export { asRow };

/** All that the editor holds. */
export interface AutomationForm {
  readonly name: string;
  /** The time zone of its hours. */
  readonly tz: string;
  readonly trigger: EditorTrigger;
  /**
   * The row number identifies an entry while others are added or removed; edits find their entry
   * by it.
   */
  readonly conditions: readonly Row<EditorCondition>[];
  readonly actions: readonly Row<EditorAction>[];
  /** The automation that is edited, and its trigger as the form first held it. */
  readonly opened?: { readonly automation: Automation; readonly trigger: EditorTrigger };
}

const phoneZone = () => phoneTimeZone() ?? "UTC";

export const formOf = (automation: Automation): AutomationForm => {
  // Used twice below: as the trigger to edit, and under `opened` as the starting point that later
  // edits are compared with.
  const trigger = readTrigger(automation);
  return {
    name: automation.name,
    tz: automation.tz ?? phoneZone(),
    trigger,
    // Numbered by position, so that reading the same automation twice gives equal forms.
    conditions: automation.conditions.map((stored, row) => ({ ...readCondition(stored), row })),
    actions: automation.actions.map((stored, row) => ({ ...readAction(stored), row })),
    opened: { automation, trigger },
  };
};

/**
 * A preset without a device gives an empty form. With a reading, the reading becomes the trigger
 * and a notification the action; without one, the device's output is switched on.
 */
export const newForm = (preset: Preset = {}): AutomationForm => {
  const { deviceId, deviceName, readingKey, op = ">", value = "", title = "" } = preset;
  const empty = { name: "", tz: phoneZone(), trigger: newTrigger(), conditions: [], actions: [] };
  if (deviceId === undefined) return empty;
  // A known kind in the preset wins. Otherwise a reading suggests a device trigger, and its
  // absence a schedule.
  const kind = read.oneOf(preset.kind, triggerKinds) ?? (readingKey === undefined ? "schedule" : "device");
  if (readingKey === undefined) {
    // An output that is missing or isn't a whole number means channel 1.
    const index = read.whole(read.numeric(preset.output)) ?? 1;
    const switchOn = asRow<EditorAction>({ kind: "output", deviceId, deviceName, index, on: true });
    // The device goes into the action only; of the preset, the trigger takes just its kind.
    return { ...empty, trigger: { ...empty.trigger, kind }, actions: [switchOn] };
  }
  return {
    ...empty,
    name: title,
    trigger: { ...empty.trigger, kind, deviceId, key: readingKey, op, value },
    actions: [asRow<EditorAction>({ kind: "notify", title, body: "" })],
  };
};

const problemOfAction = (action: EditorAction) => {
  if (action.kind === "notify" && action.title.trim() === "") return S.aeNeedTitle;
  if (action.kind === "scene" && action.sceneId === "") return S.aeNeedScene;
  if (action.kind === "delay" && (action.seconds < 1 || action.seconds > 3600)) return S.aeNeedDelay;
  return undefined;
};

/** The first thing that keeps the form from being saved. */
export const problemOf = (form: AutomationForm, now = serverNow()): string | undefined => {
  const { name, trigger, conditions, actions, opened } = form;
  if (name.trim() === "") return S.aeNeedName;
  // A time that was not touched may be past, so a timer that has run can still be renamed. A
  // changed one must be later than now; the very same millisecond is refused.
  if (trigger.kind === "timer" && trigger.fireAt <= now && trigger.fireAt !== opened?.trigger.fireAt)
    return S.fieldNotBefore(dateText(now, "date", "time"));
  if (trigger.kind === "device" && (trigger.deviceId === "" || trigger.key.trim() === ""))
    return S.aeNeedDeviceKey;
  if (["sun", "weather", "geofence"].includes(trigger.kind) && !typedPlace(trigger)) return S.aeNeedLocation;
  if (actions.length === 0) return S.aeNeedAction;
  // Kept conditions have a type of their own, so they can't block saving.
  const lacksDevice = conditions.some((condition) => condition.type === "deviceState" && !condition.deviceId);
  // Actions are reported in list order, and before any condition.
  return actions.map(problemOfAction).find(Boolean) ?? (lacksDevice ? S.aeNeedStateDevice : undefined);
};

type CapabilitiesOf = (deviceId: string) => Promise<DeviceCapabilities | undefined>;

/** The document to save. Fails if nothing tells how a device numbers its outputs. */
export const documentOf = async (form: AutomationForm, capabilitiesOf: CapabilitiesOf) => {
  const { kind, cooldownSec } = form.trigger;
  const actions = await Promise.all(
    form.actions.map(async (action) => {
      // A stored output is saved as it was read, so its device isn't asked. One failed answer for
      // a new output rejects the whole document.
      const isNewOutput = action.kind === "output" && action.stored === undefined;
      return automationActionToBackend(
        action,
        isNewOutput ? await capabilitiesOf(action.deviceId) : undefined,
      );
    }),
  );
  const trigger = triggerToBackend(form.trigger);
  // Nothing is carried over to another kind of trigger.
  const opened = form.opened?.automation.kind === kind ? form.opened : undefined;
  // Undefined when the kind was changed. A cooldown of 0 is left out like a missing one.
  const keptCooldown = opened?.automation.cooldownSec;
  // The later spread wins: for device and weather triggers the form's cooldown replaces the kept
  // one. For an opened trigger, `withChanges` gets the stored one, the form's first writing of it
  // and the present one, so that only real edits alter what was stored.
  return {
    name: form.name.trim(),
    kind,
    tz: form.tz,
    actions,
    ...(form.conditions.length > 0 && { conditions: form.conditions.map(conditionToBackend) }),
    ...((kind === "timer" || opened?.automation.oneShot) && { oneShot: true }),
    ...(keptCooldown ? { cooldownSec: keptCooldown } : {}),
    ...((kind === "device" || kind === "weather") && { cooldownSec }),
    trigger: opened
      ? withChanges(opened.automation.trigger, triggerToBackend(opened.trigger), trigger)
      : trigger,
  };
};
