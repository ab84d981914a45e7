/*
 * Shows a modal dialog with a PIN field and, if it has a label, a second field, and closes its
 * layer with what was typed. Cancel closes the layer without a value, so whoever opened it can
 * tell the two apart.
 */
import { useId, useState } from "react";
import { KsButton, KsDialog, KsForm, KsTextField, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";

/**
 * Has one entry when no second secret was asked for, not an empty second one.
 */
export type Secrets = readonly [pin: string, second?: string];

interface Props {
  layer: LayerHandle<Secrets>;
  title: string;
  /** Asks for a second secret under this name. */
  secondLabel: string | undefined;
  placeholder: string | undefined;
}

const secret = { type: "password", veiled: true, inputMode: "numeric" } as const;

/** Asks for a PIN, and checks nothing: the device decides. */
export const PinDialog = ({ layer, title, secondLabel, placeholder }: Props) => {
  const [pin, setPin] = useState("");
  const [second, setSecond] = useState("");
  // Ties the submit button, which stands among the dialog's actions and outside the form, to that
  // form.
  const form = useId();
  // Checked by the button and again in onSubmit, because a form can also be submitted from the
  // keyboard.
  const isFilled = pin !== "" && (!secondLabel || second !== "");
  return (
    <KsDialog
      {...modalOf(layer)}
      title={title}
      actions={
        <>
          <KsButton look="text" onClick={() => layer.close()}>
            {S.cancel}
          </KsButton>
          <KsButton type="submit" form={form} disabled={!isFilled}>
            {S.avSend}
          </KsButton>
        </>
      }
    >
      <KsForm id={form} onSubmit={() => isFilled && layer.close(secondLabel ? [pin, second] : [pin])}>
        <KsTextField
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- The field is all that the dialog is for.
          autoFocus
          {...secret}
          label={S.avPin}
          placeholder={placeholder}
          value={pin}
          onChange={setPin}
        />
        {secondLabel && <KsTextField {...secret} label={secondLabel} value={second} onChange={setSecond} />}
      </KsForm>
    </KsDialog>
  );
};
