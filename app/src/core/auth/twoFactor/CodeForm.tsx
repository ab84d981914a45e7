import type { TwoFaProviderType } from "@kestrin/client";
import { useState, type FormEvent } from "react";
import { KsCodeField, KsGradientButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { codeProblem } from "../authWording";
import styles from "../pages/form.module.css";

interface Props {
  provider: TwoFaProviderType;
  label: string;
  /** Fails when the code isn't right. Once it worked, the page goes away. */
  check: (code: string) => Promise<void>;
  /** False where people have something to do first: the keyboard would cover it. */
  autoFocus?: boolean;
}

/** Takes a one-time code. Six digits are sent as soon as the last one is there. */
export const CodeForm = ({ provider, label, check, autoFocus = true }: Props) => {
  const [code, setCode] = useState("");
  const [busy, setBusy] = useState(false);
  const [problem, setProblem] = useState<string>();

  const change = (text: string) => {
    setCode(text);
    if (text) setProblem(undefined);
  };
  const enter = async (text: string) => {
    if (busy || !text) return;
    setBusy(true);
    setProblem(undefined);
    try {
      await check(text);
    } catch (error) {
      // People type the whole code again anyway.
      setCode("");
      setProblem(codeProblem(error));
      setBusy(false);
    }
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    void enter(code.trim());
  };

  const field = { label, value: code, onChange: change, error: problem, autoFocus };
  return (
    <form noValidate className={styles.form} onSubmit={submit}>
      {provider === "BACKUP_CODE" ? (
        <KsTextField {...field} autoComplete="off" autoCapitalize="none" spellCheck={false} />
      ) : (
        <KsCodeField {...field} onComplete={(text) => void enter(text)} />
      )}
      <KsGradientButton type="submit" busy={busy} label={S.continueText} />
    </form>
  );
};
