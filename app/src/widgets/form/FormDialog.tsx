import { useId, type ReactNode } from "react";
import { KsButton, KsDialog, KsForm, KsFormProblem } from "@/config/themes";
import { S } from "@/generated/S";
import { formLayer, type FormLayer } from "./formLayer";
import { Resumed } from "../page/UnsavedBanner";

interface Props<Answer> extends FormLayer<Answer> {
  title: string;
  /** What follows can't be taken back. */
  danger?: boolean | undefined;
  /** The fields. Let them be `readOnly` during the save: the keyboard then stays for another try. */
  children: ReactNode;
}

/** A form of a field or two, which have the focus at once. It stays until its save has succeeded. */
export function FormDialog<Answer>({ layer, form, title, saveLabel, danger, children }: Props<Answer>) {
  const id = useId();
  const { modal, dismiss, submit } = formLayer(layer, form);
  return (
    <KsDialog
      {...modal}
      title={title}
      actions={
        <>
          <KsButton look="text" disabled={form.saving} onClick={dismiss}>
            {S.cancel}
          </KsButton>
          <KsButton type="submit" danger={danger} form={id} busy={form.saving}>
            {saveLabel ?? S.wtSave}
          </KsButton>
        </>
      }
    >
      <Resumed form={form} />
      <KsForm id={id} onSubmit={() => void submit()}>
        {children}
        <KsFormProblem text={form.problem} />
      </KsForm>
    </KsDialog>
  );
}
