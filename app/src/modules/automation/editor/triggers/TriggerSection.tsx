/*
 * Lets people choose what starts the automation and edit the settings of that choice. The radio
 * buttons write the kind into the form's trigger, and TriggerFields shows what belongs to it. A
 * stored kind that the editor doesn't know gets a note with its summary instead, and stays as it
 * is until another kind is chosen.
 */
import { useId } from "react";
import { KsCard, KsNote, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { triggerSummary } from "../../automationWording";
import { kindIcon } from "../../kindIcon";
import type { AutomationForm } from "../AutomationForm";
import editor from "../editor.module.css";
import { inAnHour, triggerKinds, type EditorTrigger } from "../trigger";
import type { Change } from "../useAutomationEditor";
import { TriggerFields } from "./TriggerFields";
import styles from "./triggers.module.css";

export const TriggerSection = ({ form, change }: { form: AutomationForm; change: Change }) => {
  const { trigger, tz, opened } = form;
  // Radio buttons with the same name exclude each other across the page, so each section needs a
  // name of its own.
  const group = useId();
  // Merges into the trigger held at that moment, not the one from this render, so that two quick
  // edits don't undo each other.
  const set = (part: Partial<EditorTrigger>) => change((held) => ({ trigger: { ...held.trigger, ...part } }));
  // Undefined for an unknown kind. No button is checked then.
  const known = read.oneOf(trigger.kind, triggerKinds);
  const labels = {
    schedule: S.aeSchedule,
    timer: S.aeTimer,
    device: S.aeDevice,
    sun: S.aeSun,
    weather: S.aeWeather,
    geofence: S.aeLocation,
  };
  return (
    <section className={editor.section}>
      <KsSectionHeader title={S.aeWhen} />
      <div className={styles.kinds} role="radiogroup" aria-label={S.aeWhen}>
        {triggerKinds.map((kind) => {
          const Icon = kindIcon(kind).icon;
          // A trigger read from another kind has fireAt 0. Choosing a kind replaces that with a
          // moment in an hour, so the timer doesn't open in 1970. A moment already set is kept.
          return (
            <label key={kind} className={styles.kind}>
              <input
                type="radio"
                name={group}
                checked={kind === known}
                onChange={() => set({ kind, fireAt: trigger.fireAt || inAnHour() })}
              />
              <Icon />
              {labels[kind]}
            </label>
          );
        })}
      </div>
      {known ? (
        <KsCard gap={16}>
          <TriggerFields kind={known} trigger={trigger} tz={tz} set={set} />
        </KsCard>
      ) : (
        opened && <KsNote boxed {...kindIcon(trigger.kind)} text={triggerSummary(opened.automation)} />
      )}
    </section>
  );
};
