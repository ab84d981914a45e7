/*
 * Sets up codes by SMS or email in two steps within one component. The first takes the contact and
 * submits the configuration; once that has succeeded, `isSent` switches to the second, where
 * `CodeForm` verifies the code and saves. Both steps use the same `config` and the same `message`
 * state, so a problem or a wait carries over between them.
 */
import type { TwoFaAccountConfig } from "@kestrin/client";
import { useState } from "react";
import { KsForm, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { countryOf, numberIn } from "../countries";
import { AuthPage } from "../pages/AuthPage";
import { emailProblem } from "@/utils/emailProblem";
import styles from "../pages/form.module.css";
import { CodeForm } from "./CodeForm";
import { CountryField } from "./CountryField";
import { wordingOf } from "./providers";
import { ResendCode } from "./ResendCode";
import type { SetUpProps } from "./SetUpProps";
import { useCodeByMessage } from "./useCodeByMessage";

interface Props extends SetUpProps {
  type: "SMS" | "EMAIL";
}

/** Codes are sent to an address or a number, which the first one verifies. */
export const SetUpByMessage = ({ type, onBack, onDone, otherWay }: Props) => {
  const { client } = useServices();
  const service = client.getTwoFactorAuthService();
  const wording = wordingOf(type);
  const isEmailType = type === "EMAIL";
  const user = client.getAuthUser();
  // The browser's language only gives the first guess; after that the picker decides.
  const [country, setCountry] = useState(() => countryOf(navigator.language));
  // An email starts with the `sub` of the signed-in user, a phone number with nothing.
  const [typed, setTyped] = useState(isEmailType ? (user?.sub ?? "") : "");
  // Derived on each render from what was typed. A number that `numberIn` can't read with the
  // chosen country becomes "", which the field reports as a problem.
  const contact = isEmailType ? typed.trim() : (numberIn(country, typed) ?? "");
  const config: TwoFaAccountConfig = isEmailType
    ? { providerType: "EMAIL", useByDefault: true, email: contact }
    : { providerType: "SMS", useByDefault: true, phoneNumber: contact };
  // Here the code is requested by submitting the configuration, so resending submits it again. The
  // contact can't change in between, as its field isn't on the page with the code.
  const message = useCodeByMessage(() => service.submitTwoFaAccountConfig(config));
  const [isSent, setIsSent] = useState(false);
  const field = { value: typed, onChange: setTyped };

  // Going back only resets `isSent`. What was typed and the country are kept, so people can
  // correct a mistake without starting over.
  if (isSent)
    return (
      <AuthPage title={wording.name} subtitle={wording.ask(contact)} onBack={() => setIsSent(false)}>
        <KsFormProblem text={message.problem} />
        <CodeForm
          provider={type}
          label={wording.codeLabel}
          check={async (code) => {
            // Needs the configuration that the code was sent for. If the code is wrong this
            // rejects, `onDone` isn't reached, and `CodeForm` shows why.
            await service.verifyAndSaveTwoFaAccountConfig(config, code);
            onDone();
          }}
        />
        <div className={styles.aside}>
          <ResendCode {...message} />
          {otherWay}
        </div>
      </AuthPage>
    );
  // `send` resolves to whether it succeeded, and that goes straight into `setIsSent`, so after a
  // failure the form stays with the problem below its fields. For a phone, blank text is reported
  // as required, and text that gives no number as invalid.
  return (
    <AuthPage
      title={wording.name}
      subtitle={
        isEmailType ? S.enterAnEmailToUseAsYourAuthenticator : S.enterAPhoneNumberToUseAsYourAuthenticator
      }
      onBack={onBack}
    >
      <KsForm onSubmit={() => void message.send().then(setIsSent)}>
        {isEmailType ? (
          <KsTextField
            {...field}
            label={S.email}
            problem={emailProblem(typed)}
            inputMode="email"
            autoComplete="email"
          />
        ) : (
          <>
            <CountryField value={country} onChange={setCountry} />
            <KsTextField
              {...field}
              label={S.phone}
              problem={contact ? undefined : typed.trim() ? S.phoneIsInvalid : S.phoneIsRequired}
              helper={S.phoneNumberHelperText}
              type="tel"
              autoComplete="tel"
            />
          </>
        )}
        <KsFormProblem text={message.problem} />
        <KsGradientButton type="submit" busy={message.busy} label={S.sendCode} />
      </KsForm>
      {otherWay}
    </AuthPage>
  );
};
