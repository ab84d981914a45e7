import type { QueryKey } from "@tanstack/react-query";
import { useId } from "react";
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
import { useForm } from "@/widgets/form/useForm";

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

const blank = { pin: "", again: "" };

export function NewPinDialog({ layer, keep, reloads }: Props) {
  const form = useId();
  const { draft, change, save, saving, problem } = useForm({
    about: ["secret", "wall pin"],
    blank,
    write: ({ pin }) => keep(pin),
    failed: S.kpNotKept,
    reloads,
  });
  const { pin, again } = draft;
  const isShort = pin.length < 4;
  const digitsTo = (name: keyof typeof blank) => (typed: string) =>
    change({ [name]: typed.replace(/\D/g, "") });
  const submit = async () => {
    if (await save()) layer.close(true);
  };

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
      <KsForm id={form} onSubmit={() => void submit()}>
        <KsTextField
          {...field}
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus
          label={S.wdPin}
          problem={isShort ? S.wdPinShort : undefined}
          value={pin}
          onChange={digitsTo("pin")}
        />
        <KsTextField
          {...field}
          label={S.wdConfirmPin}
          problem={!isShort && pin !== again ? S.wdPinMismatch : undefined}
          value={again}
          onChange={digitsTo("again")}
        />
        <KsFormProblem text={problem} />
      </KsForm>
    </KsDialog>
  );
}
