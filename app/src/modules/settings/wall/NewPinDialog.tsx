/*
 * Asks for a new PIN twice and hands the first entry to the caller's keep. Both entries live in
 * one form draft: digitsTo cleans what is typed before it gets there, and the two problems are
 * worked out again from the draft on each render. The second entry is never passed on, it is only
 * compared.
 */
import type { QueryKey } from "@tanstack/react-query";
import { KsTextField, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormDialog } from "@/widgets/form/FormDialog";
import { useForm } from "@/widgets/form/useForm";

interface Props {
  layer: LayerHandle;
  /** If it fails, the dialog stays open. */
  keep: (pin: string) => Promise<void>;
  reloads: readonly QueryKey[];
}

const field = {
  type: "password",
  inputMode: "numeric",
  maxLength: 8,
  veiled: true,
} as const;

const blank = { pin: "", again: "" };

export function NewPinDialog({ layer, keep, reloads }: Props) {
  const form = useForm({
    about: ["wall pin"],
    fleeting: true,
    blank,
    save: ({ pin }) => keep(pin),
    failed: S.kpNotKept,
    reloads,
  });
  const { pin, again } = form.draft;
  // Shortness is reported first: with "12" and "13" the mismatch stays silent until pin has four
  // digits.
  const isShort = pin.length < 4;
  // Drops everything but digits, so a pasted "12-34" becomes "1234".
  const digitsTo = (name: keyof typeof blank) => (typed: string) =>
    form.change({ [name]: typed.replace(/\D/g, "") });

  return (
    <FormDialog layer={layer} form={form} title={S.wdPinTitle}>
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
    </FormDialog>
  );
}
