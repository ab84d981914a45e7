/*
 * Collects the details of a new account, checks them and sends them to the backend. The draft
 * lives in the form, and each field works out its own problem from it at every render. The terms
 * are checked by the form itself, and their checkbox gets the focus by hand. Once the backend
 * accepts, the page shows MailSent instead of the form, worded by whether the account still has to
 * be approved.
 */
import { useRef, useState } from "react";
import BusinessIcon from "~icons/material-symbols/domain-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import { KsButton, KsChipField, KsForm, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { settings } from "@/config/settings";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { isEmail } from "@/utils/emailProblem";
import { toE164 } from "../phoneNumber";
import { signUp, signUpProblem, type NewAccount } from "../signUp";
import { AgreeToTerms } from "./AgreeToTerms";
import { AuthPage } from "./AuthPage";
import { MailSent } from "./MailSent";
import { useBackToSignIn } from "./useBackToSignIn";
import styles from "./form.module.css";

/**
 * The agreement is kept with the draft, but isn't part of the account that is sent.
 */
const blank: NewAccount & { agrees: boolean } = {
  kind: "home",
  firstName: "",
  lastName: "",
  company: "",
  email: "",
  phone: "",
  agrees: false,
};

export const SignupPage = () => {
  const back = useBackToSignIn();
  // Wraps the checkbox, as AgreeToTerms takes no ref of its own.
  const terms = useRef<HTMLDivElement>(null);
  // Undefined until the backend has accepted the account. Setting it replaces the form for good.
  const [sent, setSent] = useState<{ email: string; isPending: boolean }>();
  const form = useForm({
    about: ["sign-up"],
    blank,
    // The checkbox has no problem text of its own as the text fields do, so a missing agreement
    // stops the save here and is told above the button.
    check: ({ agrees }) => (agrees ? undefined : S.suErrTerms),
    async save(typed, { backend }) {
      // Built field by field, so that nothing else of the draft gets out. A company typed before
      // switching to home stays in the draft: "Lee Farms" is then sent as an empty string. The
      // phone goes out in its international form, and the empty fallback only satisfies the type,
      // as the field reports a number that can't be converted.
      const account = {
        kind: typed.kind,
        firstName: typed.firstName.trim(),
        lastName: typed.lastName.trim(),
        company: typed.kind === "business" ? typed.company.trim() : "",
        email: typed.email.trim(),
        phone: toE164(typed.phone) ?? "",
      };
      // If signUp fails, setSent isn't reached, and the form stays with its draft. After a success
      // the trimmed email goes into the message, and the answer adds isPending.
      setSent({ ...account, ...(await signUp(backend, settings.signUpPath, account)) });
    },
    failed: signUpProblem,
  });
  const { draft, saving, field } = form;
  const isBusiness = draft.kind === "business";
  // Adds to a field the rule that it must not be blank. A name of spaces only is trimmed to
  // nothing and counts as missing.
  const needs = (name: "firstName" | "lastName" | "company", problem: string) => ({
    ...field(name),
    problem: draft[name].trim() ? undefined : problem,
  });
  const submit = () => {
    // Called without the agreement too, since it is the save that brings up the text about the
    // terms.
    void form.save();
    // Moves people to the checkbox they missed. This relies on an input element being inside the
    // wrapper.
    if (!draft.agrees) terms.current?.querySelector("input")?.focus();
  };

  // Comes after all hooks, so their order stays the same when the form gives way to the message.
  if (sent)
    return sent.isPending ? (
      <MailSent title={S.suPendingTitle} text={S.suPendingBody(sent.email)} />
    ) : (
      <MailSent title={S.suSentTitle} text={S.suSentBody(sent.email)} />
    );
  return (
    <AuthPage title={S.suTitle} subtitle={S.suSubtitle} onBack={back}>
      <KsForm onSubmit={submit}>
        <KsChipField<NewAccount["kind"]>
          label={S.suFor}
          options={[
            { value: "home", label: S.suHome, icon: HomeIcon },
            { value: "business", label: S.suBusiness, icon: BusinessIcon },
          ]}
          {...field("kind")}
        />
        <div className={styles.pair}>
          <KsTextField
            {...needs("firstName", S.suErrFirstName)}
            label={S.suFirstName}
            autoComplete="given-name"
          />
          <KsTextField
            {...needs("lastName", S.suErrLastName)}
            label={S.suLastName}
            autoComplete="family-name"
          />
        </div>
        {isBusiness && (
          <KsTextField
            {...needs("company", S.suErrCompany)}
            label={S.suCompany}
            autoComplete="organization"
          />
        )}
        <KsTextField
          {...field("email")}
          problem={isEmail(draft.email) ? undefined : S.suErrEmail}
          label={S.suEmail}
          inputMode="email"
          autoComplete="email"
        />
        <KsTextField
          {...field("phone")}
          problem={toE164(draft.phone) ? undefined : S.suErrPhone}
          label={S.suPhone}
          helper={S.suPhoneHint}
          placeholder={S.suPhonePlaceholder}
          type="tel"
          autoComplete="tel"
        />
        <div ref={terms}>
          <AgreeToTerms checked={draft.agrees} onChange={field("agrees").onChange} />
        </div>
        <p className={styles.note}>
          {S.suAllRequired} {isBusiness && S.suApprovalNote}
        </p>
        <KsFormProblem text={form.problem} />
        <KsGradientButton type="submit" busy={saving} label={saving ? S.suCreating : S.suSubmit} />
      </KsForm>
      <p className={styles.aside}>
        {S.suHaveAccount}
        <KsButton look="text" onClick={back}>
          {S.suSignIn}
        </KsButton>
      </p>
    </AuthPage>
  );
};
