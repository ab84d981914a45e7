/*
 * Shows the page on which an automation is created or edited, chosen by whether the address has an
 * id. The address gives the id and a preset, `useAutomationEditor` turns them into a loadable
 * draft, and the page renders the sections once that draft is there. The sections send edits back
 * through `change`, and the form bar saves and then calls `onSaved`. Errors that aren't worth a
 * retry are replaced by a notice of their own.
 */
import { useParams, useSearchParams } from "react-router";
import { KsCard, KsTextField, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { failureOf } from "@/utils/services/failure/failureOf";
import { FormBar } from "@/widgets/form/FormBar";
import { Column, Columns } from "@/widgets/page/Columns";
import { Gone } from "@/widgets/page/Gone";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { useLeave } from "@/widgets/page/useLeave";
import { openInStudio, StudioNote } from "../StudioNote";
import { ActionsSection } from "./actions/ActionsSection";
import { ConditionsSection } from "./ConditionsSection";
import { readPreset } from "./preset";
import { TriggerSection } from "./triggers/TriggerSection";
import { IsFlow, useAutomationEditor } from "./useAutomationEditor";

/** The editor of the automation that the address names, or of a new one with the preset in its query. */
export const AutomationEditorPage = () => {
  const { id } = useParams();
  const [query] = useSearchParams();
  // The key mounts a fresh editor for another id or, without an id, for another query. Without it,
  // the state typed for one automation would stay when the address moves to the next.
  return <Editor key={id ?? String(query)} id={id} preset={readPreset(query)} />;
};

/**
 * Picks what stands in place of the form. A flow can't be edited here, so its note offers to open
 * it in the studio; a deleted automation gets the "gone" notice. Other failures give false, which
 * leaves them without a replacement.
 */
const insteadOf = (error: unknown) => {
  if (error instanceof IsFlow) return <StudioNote onOpen={() => openInStudio(error.automation)} />;
  return failureOf(error).kind === "gone" && <Gone title={S.aeGone} />;
};

/** When, only if, then do. */
const Editor = (edited: Parameters<typeof useAutomationEditor>[0]) => {
  const { form, change, askForPlace } = useAutomationEditor(edited);
  const leave = useLeave("/smart/automations");
  // The message takes its name from the draft, trimmed as `documentOf` sends it.
  const onSaved = () => {
    showSnack(S.auDraftSaved(form.draft?.name.trim() ?? ""));
    askForPlace();
    leave();
  };
  return (
    <KsPage
      wide
      title={edited.id === undefined ? S.aeNew : S.aeEdit}
      // A save leaves the switch as it is: a timer that has run stays off, whatever its new time.
      subtitle={form.draft?.opened?.automation.enabled === false ? S.camOff : undefined}
      top={<NeedsControl />}
      load={form.load}
      skeleton="form"
      failedTitle={S.auCantReach}
      instead={insteadOf}
    >
      {({ name, conditions, tz, actions, ...draft }) => (
        <>
          {/* What is typed during the save would be lost with the page. */}
          <div inert={form.saving}>
            <Columns>
              <Column>
                <KsCard>
                  <KsTextField
                    label={S.wtName}
                    value={name}
                    onChange={(typed) => form.change({ name: typed })}
                  />
                </KsCard>
                <TriggerSection form={{ name, conditions, tz, actions, ...draft }} change={change} />
              </Column>
              <Column>
                <ConditionsSection conditions={conditions} tz={tz} change={change} />
                <ActionsSection actions={actions} change={change} />
              </Column>
            </Columns>
          </div>
          <FormBar form={form} label={form.saving ? S.aeSaving : S.aeSave} onSaved={onSaved} />
        </>
      )}
    </KsPage>
  );
};
