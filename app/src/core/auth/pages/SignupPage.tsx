import { useRef, useState, type FormEvent } from "react";
import { KsButton, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { settings } from "@/config/settings";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { toE164 } from "../phoneNumber";
import { signUp, signUpProblem, type NewAccount } from "../signUp";
import { isEmail, useFields } from "../useFields";
import { useTask } from "../useTask";
import { AgreeToTerms } from "./AgreeToTerms";
import { AuthPage } from "./AuthPage";
import { KindOfAccount } from "./KindOfAccount";
import { MailSent } from "./MailSent";
import { useBackToSignIn } from "./useBackToSignIn";
import styles from "./form.module.css";

const filled = (problem: string) => (value: string) => (value.trim() ? undefined : problem);

export const SignupPage = () => {
  const { backend } = useServices();
  const back = useBackToSignIn();
  const [kind, setKind] = useState<NewAccount["kind"]>("home");
  const { values, field, check } = useFields(
    { firstName: "", lastName: "", company: "", email: "", phone: "" },
    {
      firstName: filled(S.suErrFirstName),
      lastName: filled(S.suErrLastName),
      ...(kind === "business" && { company: filled(S.suErrCompany) }),
      email: (email) => (isEmail(email) ? undefined : S.suErrEmail),
      phone: (phone) => (toE164(phone) ? undefined : S.suErrPhone),
    },
  );
  const [agrees, setAgrees] = useState(false);
  const terms = useRef<HTMLDivElement>(null);
  const { busy, run } = useTask();
  const [problem, setProblem] = useState<string>();
  const [isPending, setIsPending] = useState<boolean>();
  const email = values.email.trim();

  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    setProblem(undefined);
    if (!check(event.currentTarget)) return;
    if (!agrees) {
      setProblem(S.suErrTerms);
      terms.current?.querySelector("input")?.focus();
      return;
    }
    void run(async () => {
      const account = {
        kind,
        firstName: values.firstName.trim(),
        lastName: values.lastName.trim(),
        company: kind === "business" ? values.company.trim() : "",
        email,
        phone: toE164(values.phone) ?? "",
      };
      try {
        setIsPending((await signUp(backend, settings.signUpPath, account)).isPending);
      } catch (error) {
        setProblem(signUpProblem(error));
      }
    });
  };

  if (isPending !== undefined)
    return isPending ? (
      <MailSent title={S.suPendingTitle} text={S.suPendingBody(email)} />
    ) : (
      <MailSent title={S.suSentTitle} text={S.suSentBody(email)} />
    );
  return (
    <AuthPage title={S.suTitle} subtitle={S.suSubtitle} onBack={back}>
      <form noValidate className={styles.form} onSubmit={submit}>
        <KindOfAccount kind={kind} onChange={setKind} />
        <div className={styles.pair}>
          <KsTextField {...field("firstName")} label={S.suFirstName} autoComplete="given-name" />
          <KsTextField {...field("lastName")} label={S.suLastName} autoComplete="family-name" />
        </div>
        {kind === "business" && (
          <KsTextField {...field("company")} label={S.suCompany} autoComplete="organization" />
        )}
        <KsTextField
          {...field("email")}
          label={S.suEmail}
          type="email"
          autoComplete="email"
          autoCapitalize="none"
        />
        <KsTextField
          {...field("phone")}
          label={S.suPhone}
          helper={S.suPhoneHint}
          placeholder={S.suPhonePlaceholder}
          type="tel"
          autoComplete="tel"
        />
        <div ref={terms}>
          <AgreeToTerms checked={agrees} onChange={setAgrees} />
        </div>
        <p className={styles.note}>
          {S.suAllRequired} {kind === "business" && S.suApprovalNote}
        </p>
        <KsFormProblem text={problem} />
        <KsGradientButton type="submit" busy={busy} label={busy ? S.suCreating : S.suSubmit} />
      </form>
      <p className={styles.aside}>
        {S.suHaveAccount}
        <KsButton look="text" onClick={back}>
          {S.suSignIn}
        </KsButton>
      </p>
    </AuthPage>
  );
};
