/*
 * Asks for the second factor's code while signing in. For methods that send their codes, the first
 * is requested as soon as the page opens, and `ResendCode` uses the same `message` state for
 * further ones. The typed code goes through `CodeForm` to `login.enterCode`, which decides whether
 * it is right.
 */
import type { TwoFaProviderInfo } from "@kestrin/client";
import { useEffect, useEffectEvent, useRef, type ReactNode } from "react";
import { KsFormProblem, KsIconChip } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { AuthPage } from "../pages/AuthPage";
import styles from "../pages/form.module.css";
import { untilGone } from "../untilGone";
import { CodeForm } from "./CodeForm";
import { isSent, wordingOf } from "./providers";
import { ResendCode } from "./ResendCode";
import { useCodeByMessage } from "./useCodeByMessage";

interface Props {
  provider: TwoFaProviderInfo;
  onBack: () => void;
  /** Under the form. */
  children: ReactNode;
}

export const EnterCode = ({ provider, onBack, children }: Props) => {
  const { type, contact = "", minVerificationCodeSendPeriod } = provider;
  const { client, login } = useServices();
  const { icon, ask, codeLabel } = wordingOf(type);
  const message = useCodeByMessage(
    () => client.getTwoFactorAuthService().requestTwoFaVerificationCode(type),
    minVerificationCodeSendPeriod,
  );

  // A ref and not state: it needn't render anything, and it survives the second run of effects in
  // React's strict mode, which would otherwise send two codes.
  const hasSent = useRef(false);
  const sendFirst = useEffectEvent(() => {
    if (hasSent.current || !isSent(type)) return;
    // Set before sending, so a failed first try isn't repeated by itself; people can use the
    // resend button.
    hasSent.current = true;
    void message.send();
  });
  useEffect(() => sendFirst(), []);

  // When a code couldn't be requested, the problem takes the place of the line that asks for it.
  return (
    <AuthPage
      logo={<KsIconChip icon={icon} size={64} color="var(--ks-brand-on-ink)" />}
      title={S.verifyYourIdentity}
      subtitle={message.problem ? undefined : ask(contact)}
      onBack={onBack}
    >
      <KsFormProblem text={message.problem} />
      <CodeForm
        provider={type}
        label={codeLabel}
        check={(code) => login.enterCode(type, code).then(untilGone)}
      />
      <div className={styles.aside}>
        {isSent(type) && <ResendCode {...message} />}
        {children}
      </div>
    </AuthPage>
  );
};
