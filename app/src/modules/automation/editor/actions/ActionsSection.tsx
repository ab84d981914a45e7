/*
 * Lists the actions of an automation in their order and lets the user add or remove them. A sheet
 * asks for a new action, which goes to the end of the form's list through `change`. There is no
 * editing in place: an action is replaced by removing it and adding another.
 */
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import { KsButton, KsCard, KsGroup, KsNote, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { reveal } from "@/widgets/page/reveal";
import { asRow, type AutomationForm } from "../AutomationForm";
import styles from "../editor.module.css";
import { UneditableNote } from "../UneditableNote";
import type { Change } from "../useAutomationEditor";
import { ActionTile } from "./ActionTile";
import { askForAction } from "./AddActionSheet";

/** What happens, in the order in which it does. */
export const ActionsSection = ({ actions, change }: Pick<AutomationForm, "actions"> & { change: Change }) => {
  const [newest, setNewest] = useState<number>();
  // Kept actions get no tile but stay in the form, and the note below counts them.
  const shown = actions.filter((action) => action.kind !== "kept");

  const add = async () => {
    const action = await askForAction();
    // The sheet was closed without a choice.
    if (!action) return;
    const added = asRow(action);
    // Takes the form as it is now, not as it was when the sheet opened, so nothing changed during
    // the wait is lost.
    change((form) => ({ actions: [...form.actions, added] }));
    setNewest(added.row);
  };
  // Goes by row number, as a tile's position can differ from the action's place in the full list.
  const remove = (row: number) =>
    change((form) => ({ actions: form.actions.filter((one) => one.row !== row) }));

  return (
    <section className={styles.section}>
      <KsSectionHeader
        title={S.aeThen(actions.length)}
        trailing={
          <KsButton look="text" icon={AddIcon} onClick={() => void add()}>
            {S.evAdd}
          </KsButton>
        }
      />
      {actions.length === 0 && (
        <KsCard>
          <KsNote text={S.aeNoActions} />
        </KsCard>
      )}
      <KsGroup>
        {shown.map((action) => (
          <div key={action.row} ref={action.row === newest ? reveal : undefined}>
            <ActionTile action={action} onRemove={() => remove(action.row)} />
          </div>
        ))}
      </KsGroup>
      <UneditableNote count={actions.length - shown.length} />
    </section>
  );
};
