/*
 * Stands before a required set-up: the button leads on to it, and going back signs out after a
 * question.
 */
import { useNavigate, useSearchParams } from "react-router";
import ShieldIcon from "~icons/material-symbols/shield-lock-outline-rounded";
import { KsGradientButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { AuthPage } from "../pages/AuthPage";
import { useLeaveSignIn } from "./useLeaveSignIn";

/** Tells people that their company requires a second factor. */
export const TwoFactorAuthForceDescription = () => {
  const leave = useLeaveSignIn();
  const navigate = useNavigate();
  const [query] = useSearchParams();
  const go = () => {
    // A copy of the query, so other parameters travel along: `a=1` becomes `a=1&force=true`. The
    // set-up page reads `force` to offer another way, and hands it on to the success page.
    const next = new URLSearchParams(query);
    next.set("force", "true");
    void navigate(`/login/mfaConfigure?${next}`);
  };
  return (
    <AuthPage
      logo={<KsIconChip icon={ShieldIcon} size={88} color="var(--ks-brand-on-ink)" />}
      title={S.verificationRequired}
      subtitle={
        <>
          {S.twofactorAuthenticationIsRequired}
          <br />
          {S.setUpAVerificationMethodToContinueWithYourLogin}
        </>
      }
      onBack={leave}
    >
      <KsGradientButton label={S.setUpAVerificationMethod} onPressed={go} />
    </AuthPage>
  );
};
