/*
 * Lays out one automation as a form in two columns, with name and trigger on the left and
 * conditions and actions on the right. `useAutomationEditor` holds the form; each section is given
 * the parts it shows and reports edits through the shared `change`. The save bar stands outside
 * the form element, so pressing it submits the form by id, and that submit runs `save`.
 */
import { useId } from "react";
import { KsCard, KsForm, KsTextField } from "@/config/themes";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { S } from "@/generated/S";
import { SaveBar } from "@/widgets/form/SaveBar";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { ActionsSection } from "./actions/ActionsSection";
import type { AutomationForm } from "./AutomationForm";
import { ConditionsSection } from "./ConditionsSection";
import { TriggerSection } from "./triggers/TriggerSection";
import { useAutomationEditor } from "./useAutomationEditor";

interface Props {
  title: string;
  /** Tells one visit's form from another's. */
  about: string;
  start: () => AutomationForm;
}

/** When, only if, then do. */
export const AutomationEditor = ({ title, about, start }: Props) => {
  // `change` takes a function that returns just the parts to replace, as the name field does with
  // `{ name }`.
  const { form, change, saving, problem, save } = useAutomationEditor(about, start);
  // Read here for the failure notice, which shows only while there is no list at all, so a failed
  // reload doesn't cover data already there.
  const devices = useSomeDevices();
  const id = useId();
  return (
    <KsPage wide title={title}>
      {devices.error !== undefined && !devices.data && (
        <LoadFailed small title={S.dvLoadFailed} error={devices.error} onRetry={devices.reload} />
      )}
      {/* What is typed during the save would be lost with the page. */}
      <div inert={saving}>
        <KsForm id={id} onSubmit={save}>
          <Columns>
            <Column>
              <KsCard>
                <KsTextField
                  label={S.wtName}
                  value={form.name}
                  onChange={(name) => change(() => ({ name }))}
                />
              </KsCard>
              <TriggerSection form={form} change={change} />
            </Column>
            <Column>
              <ConditionsSection conditions={form.conditions} tz={form.tz} change={change} />
              <ActionsSection actions={form.actions} change={change} />
            </Column>
          </Columns>
        </KsForm>
      </div>
      <SaveBar
        type="submit"
        form={id}
        label={saving ? S.aeSaving : S.aeSave}
        busy={saving}
        problem={problem}
      />
    </KsPage>
  );
};
