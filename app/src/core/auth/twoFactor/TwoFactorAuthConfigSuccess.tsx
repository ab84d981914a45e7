/*
 * Confirms that a second factor was set up, in the words of the provider named in the address. In
 * a forced set-up the main button signs out, and a second one offers another method as long as one
 * is inactive. Otherwise the button goes back, or to the set-up page where there is nothing to go
 * back to.
 */
import { useNavigate, useSearchParams } from "react-router";
import DoneIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { KsButton, KsGradientButton, KsIconChip, useBack } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { signInProblem } from "../authWording";
import { isFullyAuthenticated } from "../LoginState";
import { AuthPage } from "../pages/AuthPage";
import styles from "../pages/form.module.css";
import { providerIn, wordingOf } from "./providers";
import { useTwoFactorSettings } from "./useTwoFactorSettings";

export const TwoFactorAuthConfigSuccess = () => {
  const isInside = useLogin(isFullyAuthenticated);
  const navigate = useNavigate();
  const back = useBack();
  const [query] = useSearchParams();
  // Empty until the list has loaded, so the offer of another method stays hidden until then.
  const { data: methods = [] } = useTwoFactorSettings();
  const leave = useAction({ run: (_, { login }) => login.logout(), failed: signInProblem });
  // The page needs some wording even if the address names no known provider.
  const provider = providerIn(query) ?? "TOTP";
  // Ignored for a user who is signed in: the address would allow a sign-out without the child lock's PIN.
  const isForced = query.get("force") === "true" && !isInside;
  // The new address has no `selectedProvider`, so the set-up page opens its list and not the
  // method just finished. `replace` takes this page out of the history.
  const addAnother = () => void navigate("/login/mfaConfigure?force=true", { replace: true });

  return (
    <AuthPage
      logo={<KsIconChip icon={DoneIcon} size={88} color="var(--ks-success)" />}
      title={wordingOf(provider).name}
      subtitle={wordingOf(provider).successText}
    >
      {isForced ? (
        <div className={styles.form}>
          {/* The session so far was good for the set-up only. */}
          <KsGradientButton label={S.loginToApp} busy={leave.isBusy()} onPressed={() => void leave.run()} />
          {methods.some(({ isActive }) => !isActive) && (
            <KsButton look="text" onClick={addAnother}>
              {S.addVerificationMethod}
            </KsButton>
          )}
        </div>
      ) : (
        <KsGradientButton
          label={S.done}
          onPressed={back ?? (() => void navigate("/login/mfaConfigure", { replace: true }))}
        />
      )}
    </AuthPage>
  );
};
