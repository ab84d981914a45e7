/*
 * Takes the place of a form once it was sent, and tells what to expect by email. The text is an
 * output element, which screen readers announce, and the button is the only way on.
 */
import MailIcon from "~icons/material-symbols/mark-email-read-outline-rounded";
import { KsGradientButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { AuthPage } from "./AuthPage";
import { useBackToSignIn } from "./useBackToSignIn";

/** The last step of a form that continues by email. */
export const MailSent = ({ title, text }: { title: string; text: string }) => {
  const back = useBackToSignIn();
  return (
    <AuthPage
      title={title}
      subtitle={<output>{text}</output>}
      logo={<KsIconChip icon={MailIcon} size={72} color="var(--ks-brand-on-ink)" />}
    >
      <KsGradientButton label={S.suBack} onPressed={back} />
    </AuthPage>
  );
};
