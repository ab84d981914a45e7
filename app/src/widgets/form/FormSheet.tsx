import { useId, type ReactNode } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import {
  KsForm,
  KsFormProblem,
  KsGradientButton,
  KsIconButton,
  KsSheet,
  type Icon,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./FormSheet.module.css";
import { formLayer } from "./formLayer";
import { Resumed } from "./Resumed";
import type { Filled } from "./useForm";

interface Props<Answer> {
  /** From `openLayer`. It closes with what the save gives. */
  layer: LayerHandle<Answer>;
  title: string;
  subtitle?: string | undefined;
  /** What its fields fill in. */
  form: Filled<Answer>;
  /** False dims the button. By default it is dimmed until the form was read. */
  canSave?: boolean;
  saveLabel?: string | undefined;
  savingLabel?: string | undefined;
  saveIcon?: Icon | undefined;
  /** For what destroys something: the button is red. */
  danger?: boolean;
  /** Dismissing asks first once people have changed something. False where that is nothing to lose. */
  unsaved?: boolean;
  /** Keeps nearly the whole height: for a list that a search shortens. */
  tall?: boolean;
  /** Has a cross that dismisses it. */
  closes?: boolean;
  /** The fields. */
  children: ReactNode;
}

const red = { gradient: "linear-gradient(135deg, #d12730, #b81f4b)", glow: "#d12730" };

/** A form in a sheet. It stays until its save has succeeded, and can't be dismissed while that is under way. */
export function FormSheet<Answer>({ layer, form, children, ...look }: Props<Answer>) {
  const { title, subtitle, closes, danger, saveIcon, unsaved = form.unsaved } = look;
  const { canSave = form.draft !== undefined, saveLabel = S.wtSave, savingLabel = saveLabel } = look;
  const { saving } = form;
  const id = useId();

  const { modal, submit } = formLayer(layer, form, unsaved);

  return (
    <KsSheet
      {...modal}
      title={title}
      subtitle={subtitle}
      tall={look.tall ?? false}
      trailing={
        closes && <KsIconButton icon={CloseIcon} label={S.close} inert={saving} onClick={modal.onClose} />
      }
      actions={
        <div className={styles.end}>
          <KsFormProblem text={form.problem} />
          <KsGradientButton
            {...(danger && red)}
            type={canSave ? "submit" : "button"}
            form={id}
            label={saving ? savingLabel : saveLabel}
            icon={saveIcon}
            busy={saving}
          />
        </div>
      }
    >
      {/* What is typed during the save would be lost with the sheet. */}
      <div inert={saving}>
        <Resumed form={form} />
        <KsForm id={id} onSubmit={() => canSave && void submit()}>
          {children}
        </KsForm>
      </div>
    </KsSheet>
  );
}
