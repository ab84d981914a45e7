import { useState, type FormEvent } from "react";
import { useLocation } from "react-router";
import { KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { resetProblem } from "../authWording";
import { isEmail, useFields } from "../useFields";
import { useTask } from "../useTask";
import { AuthPage } from "./AuthPage";
import { MailSent } from "./MailSent";
import { useBackToSignIn } from "./useBackToSignIn";
import styles from "./form.module.css";

/** The sign-in page hands over the address that was typed there. */
export const ResetPasswordRequestPage = () => {
  const { client } = useServices();
  const back = useBackToSignIn();
  const typed: unknown = useLocation().state;
  const { values, field, check } = useFields(
    { email: typeof typed === "string" ? typed : "" },
    { email: (email) => (isEmail(email) ? undefined : S.suErrEmail) },
  );
  const { busy, run } = useTask();
  const [problem, setProblem] = useState<string>();
  const [isSent, setIsSent] = useState(false);

  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (!check(event.currentTarget)) return;
    void run(async () => {
      setProblem(undefined);
      try {
        await client.sendResetPasswordLink(values.email.trim());
        setIsSent(true);
      } catch (error) {
        setProblem(resetProblem(error));
      }
    });
  };

  // The same words whether or not the address has an account: strangers learn nothing.
  if (isSent) return <MailSent title={S.rpSentTitle} text={S.rpUnchecked} />;
  return (
    <AuthPage title={S.rpTitle} subtitle={S.rpBody} onBack={back}>
      <form noValidate className={styles.form} onSubmit={submit}>
        <KsTextField
          {...field("email")}
          label={S.email}
          type="email"
          autoComplete="username"
          autoCapitalize="none"
          enterKeyHint="send"
        />
        <KsFormProblem text={problem} />
        <KsGradientButton type="submit" busy={busy} label={S.rpSend} />
      </form>
    </AuthPage>
  );
};
