import { useId, type ComponentProps } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import { KsForm, KsFormProblem, KsGradientButton, KsIconButton, KsSheet } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./FormSheet.module.css";
import { formLayer, type FormLayer } from "./formLayer";
import { Resumed } from "../page/UnsavedBanner";

type Look = Pick<ComponentProps<typeof KsSheet>, "title" | "subtitle" | "tall" | "children"> &
  Pick<ComponentProps<typeof KsGradientButton>, "icon" | "gradient" | "glow">;

interface Props<Answer> extends Look, FormLayer<Answer> {
  /** False dims the button. By default it is dimmed until the form was read. */
  canSave?: boolean;
  /** Has a cross that dismisses it. */
  closes?: boolean;
}

/** A form in a sheet. It stays until its save has succeeded, and can't be dismissed while that is under way. */
export function FormSheet<Answer>({ layer, form, children, icon, gradient, glow, ...look }: Props<Answer>) {
  const { saving } = form;
  const { canSave = form.draft !== undefined, saveLabel = S.wtSave, closes, ...sheet } = look;
  const id = useId();
  const { modal, submit } = formLayer(layer, form);
  return (
    <KsSheet
      {...modal}
      {...sheet}
      trailing={
        closes && <KsIconButton icon={CloseIcon} label={S.close} inert={saving} onClick={modal.onClose} />
      }
      actions={
        <div className={styles.end}>
          <KsFormProblem text={form.problem} />
          <KsGradientButton
            type={canSave ? "submit" : "button"}
            form={id}
            label={saveLabel}
            icon={icon}
            gradient={gradient}
            glow={glow}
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
