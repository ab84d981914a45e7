import type { TwoFaAccountConfig } from "@kestrin/client";
import { useState, type FormEvent } from "react";
import { KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { countryOf, numberIn } from "../countries";
import { AuthPage } from "../pages/AuthPage";
import styles from "../pages/form.module.css";
import { isEmail, isRequired, useFields } from "../useFields";
import { CodeForm } from "./CodeForm";
import { CountryField } from "./CountryField";
import { wordingOf } from "./providers";
import { ResendCode } from "./ResendCode";
import type { SetUpProps } from "./SetUpProps";
import { useCodeByMessage } from "./useCodeByMessage";

interface Props extends SetUpProps {
  type: "SMS" | "EMAIL";
}

/** Codes go to an address or a number, which the first one proves. */
export const SetUpByMessage = ({ type, onBack, onDone, otherWay }: Props) => {
  const { client } = useServices();
  const service = client.getTwoFactorAuthService();
  const wording = wordingOf(type);
  const isEmailType = type === "EMAIL";
  const user = client.getAuthUser();
  const [country, setCountry] = useState(() => countryOf(navigator.language));
  const { values, field, check } = useFields(
    { contact: isEmailType ? (user?.sub ?? "") : "" },
    {
      contact: isEmailType
        ? (email) => isRequired(S.email)(email) ?? (isEmail(email) ? undefined : S.emailInvalidText)
        : (phone) =>
            phone.trim() ? (numberIn(country, phone) ? undefined : S.phoneIsInvalid) : S.phoneIsRequired,
    },
  );
  const contact = isEmailType ? values.contact.trim() : (numberIn(country, values.contact) ?? "");
  const config: TwoFaAccountConfig = isEmailType
    ? { providerType: "EMAIL", useByDefault: true, email: contact }
    : { providerType: "SMS", useByDefault: true, phoneNumber: contact };
  const message = useCodeByMessage(() => service.submitTwoFaAccountConfig(config));
  const [isSent, setIsSent] = useState(false);

  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (check(event.currentTarget)) void message.send().then(setIsSent);
  };

  if (isSent)
    return (
      <AuthPage title={wording.name} subtitle={wording.ask(contact)} onBack={() => setIsSent(false)}>
        <KsFormProblem text={message.problem} />
        <CodeForm
          provider={type}
          label={wording.codeLabel}
          check={async (code) => {
            await service.verifyAndSaveTwoFaAccountConfig(config, code);
            onDone();
          }}
        />
        <div className={styles.aside}>
          <ResendCode
            secondsLeft={message.secondsLeft}
            busy={message.busy}
            onSend={() => void message.send()}
          />
          {otherWay}
        </div>
      </AuthPage>
    );
  return (
    <AuthPage
      title={wording.name}
      subtitle={
        isEmailType ? S.enterAnEmailToUseAsYourAuthenticator : S.enterAPhoneNumberToUseAsYourAuthenticator
      }
      onBack={onBack}
    >
      <form noValidate className={styles.form} onSubmit={submit}>
        {isEmailType ? (
          <KsTextField {...field("contact")} label={S.email} type="email" autoComplete="email" />
        ) : (
          <>
            <CountryField value={country} onChange={setCountry} />
            <KsTextField
              {...field("contact")}
              label={S.phone}
              helper={S.phoneNumberHelperText}
              type="tel"
              autoComplete="tel"
            />
          </>
        )}
        <KsFormProblem text={message.problem} />
        <KsGradientButton type="submit" busy={message.busy} label={S.sendCode} />
      </form>
      {otherWay}
    </AuthPage>
  );
};
