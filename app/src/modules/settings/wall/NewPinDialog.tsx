import type { QueryKey } from "@tanstack/react-query";
import { useId, useState } from "react";
import {
  KsButton,
  KsDialog,
  KsForm,
  KsFormProblem,
  KsTextField,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { useSave } from "@/widgets/form/useSave";

interface Props {
  layer: LayerHandle;
  /** When it fails, the dialog stays. */
  keep: (pin: string) => Promise<void>;
  reloads: readonly QueryKey[];
}

const field = {
  type: "password",
  inputMode: "numeric",
  autoComplete: "off",
  maxLength: 8,
  veiled: true,
} as const;

export function NewPinDialog({ layer, keep, reloads }: Props) {
  const form = useId();
  const [pin, setPin] = useState("");
  const [again, setAgain] = useState("");
  const { saving, problem, save } = useSave(layer, S.kpNotKept, { reloads });
  const isShort = pin.length < 4;
  const digitsTo = (set: (digits: string) => void) => (typed: string) => set(typed.replace(/\D/g, ""));

  return (
    <KsDialog
      {...modalOf(layer, { busy: saving })}
      title={S.wdPinTitle}
      actions={
        <>
          <KsButton look="text" disabled={saving} onClick={() => layer.close()}>
            {S.cancel}
          </KsButton>
          <KsButton type="submit" form={form} busy={saving}>
            {S.wtSave}
          </KsButton>
        </>
      }
    >
      <KsForm id={form} onSubmit={() => void save(() => keep(pin))}>
        <KsTextField
          {...field}
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus
          label={S.wdPin}
          problem={isShort ? S.wdPinShort : undefined}
          value={pin}
          onChange={digitsTo(setPin)}
        />
        <KsTextField
          {...field}
          label={S.wdConfirmPin}
          problem={!isShort && pin !== again ? S.wdPinMismatch : undefined}
          value={again}
          onChange={digitsTo(setAgain)}
        />
        <KsFormProblem text={problem} />
      </KsForm>
    </KsDialog>
  );
}
