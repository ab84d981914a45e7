import { useId, type ReactNode } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import {
  KsForm,
  KsFormProblem,
  KsGradientButton,
  KsIconButton,
  KsSheet,
  modalOf,
  type Icon,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import type { Why } from "@/utils/services/failure/whyNotDone";
import styles from "./FormSheet.module.css";
import { useFieldsChanged } from "./useFieldsChanged";
import type { Filled } from "./useForm";
import { useSave, type AfterSave } from "./useSave";

interface Props<Answer> extends AfterSave<Answer> {
  /** From `openLayer`. */
  layer: LayerHandle<Answer>;
  title: string;
  subtitle?: string | undefined;
  /** What its fields fill in. */
  form?: Filled<Answer>;
  /** What it gives is the answer of the sheet, true where it gives nothing. When it throws, the sheet stays. */
  onSave?: () => Answer | Promise<Answer>;
  failure?: Why | undefined;
  /** False dims the button, as does a form that nothing could be read for. */
  canSave?: boolean;
  saveLabel?: string | undefined;
  savingLabel?: string | undefined;
  saveIcon?: Icon | undefined;
  /** For what destroys something: the button is red. */
  danger?: boolean;
  /**
   * Whether dismissing asks first. Unless given, it does once people have typed or chosen something. False for a sheet
   * that saves nothing.
   */
  unsaved?: boolean;
  /** Keeps nearly the whole height: for a list that a search shortens. */
  tall?: boolean;
  /** Has a cross that dismisses it. */
  closes?: boolean;
  /** At the end of the title's line, such as a button that deletes. */
  trailing?: ReactNode;
  /** The fields. */
  children: ReactNode;
}

const red = { gradient: "linear-gradient(135deg, #d12730, #b81f4b)", glow: "#d12730" };

/** A form in a sheet. It stays until its save has succeeded, and can't be dismissed while that is under way. */
export function FormSheet<Answer>({
  layer,
  form: filled,
  onSave,
  failure,
  children,
  ...look
}: Props<Answer>) {
  const {
    title,
    subtitle,
    closes,
    canSave = !filled || filled.draft !== undefined,
    danger,
    unsaved,
    saveIcon,
  } = look;
  const { saveLabel = S.wtSave, savingLabel = saveLabel } = look;
  const own = useSave(layer, failure, look);
  const { saving, problem } = filled ?? own;
  const form = useId();
  const { fields, isChanged } = useFieldsChanged();

  const dismissed = (answer?: Answer) => {
    filled?.drop();
    layer.close(answer);
  };
  const modal = modalOf(
    { ...layer, close: dismissed },
    { busy: saving, unsaved: unsaved ?? filled?.unsaved ?? isChanged },
  );
  const trailing = closes ? (
    <KsIconButton icon={CloseIcon} label={S.close} onClick={modal.onClose} />
  ) : (
    look.trailing
  );

  const submit = async () => {
    if (!canSave) return;
    if (filled) {
      const answer = await filled.save();
      if (answer !== undefined) layer.close(answer as Answer);
      return;
    }
    if (onSave) void own.save(onSave);
  };
  return (
    <KsSheet
      {...modal}
      title={title}
      subtitle={subtitle}
      tall={look.tall ?? false}
      trailing={trailing && <span inert={saving}>{trailing}</span>}
      actions={
        <div className={styles.end}>
          <KsFormProblem text={problem} />
          <KsGradientButton
            {...(danger && red)}
            type={canSave ? "submit" : "button"}
            form={form}
            label={saving ? savingLabel : saveLabel}
            icon={saveIcon}
            busy={saving}
          />
        </div>
      }
    >
      {/* What is typed during the save would be lost with the sheet. */}
      <div inert={saving} {...fields}>
        <KsForm id={form} onSubmit={() => void submit()}>
          {children}
        </KsForm>
      </div>
    </KsSheet>
  );
}
