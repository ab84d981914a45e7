import type { TwoFaProviderType } from "@kestrin/client";
import { KsCodeField, KsForm, KsGradientButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { codeProblem } from "../authWording";

interface Props {
  provider: TwoFaProviderType;
  label: string;
  /** Fails when the code isn't right. */
  check: (code: string) => Promise<void>;
  /** False where people have something to do first: the keyboard would cover it. */
  autoFocus?: boolean;
}

const blank = { code: "" };

/** Takes a one-time code. Six digits are sent as soon as the last one is there. */
export const CodeForm = ({ provider, label, check, autoFocus = true }: Props) => {
  const form = useForm({
    about: ["one-time code"],
    fleeting: true,
    blank,
    save: ({ code }) =>
      // People type the whole code again anyway.
      check(code.trim()).finally(() => form.change(blank)),
    failed: codeProblem,
  });
  const { draft, saving } = form;
  const enter = async (code = draft.code) => {
    if (saving || !code.trim()) return;
    form.change({ code });
    await form.save();
  };

  const field = {
    ...form.field("code"),
    label,
    error: form.problem,
    autoFocus,
  };
  return (
    <KsForm onSubmit={() => void enter()}>
      {provider === "BACKUP_CODE" ? (
        <KsTextField {...field} exact autoComplete="off" />
      ) : (
        <KsCodeField {...field} onComplete={(text) => void enter(text)} />
      )}
      <KsGradientButton type="submit" busy={saving} label={S.continueText} />
    </KsForm>
  );
};
