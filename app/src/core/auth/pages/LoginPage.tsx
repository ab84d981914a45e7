import { useState, type FormEvent } from "react";
import { useNavigate } from "react-router";
import { KsButton, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { settings } from "@/config/settings";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { signInProblem } from "../authWording";
import { isEmail, isRequired, useFields } from "../useFields";
import { AuthPage } from "./AuthPage";
import { BrandLogo } from "./BrandLogo";
import { OtherWays } from "./OtherWays";
import { ServerInUse } from "./ServerInUse";
import styles from "./form.module.css";

export const LoginPage = () => {
  const { gate, login } = useServices();
  const navigate = useNavigate();
  const { values, field, set, check } = useFields(
    { email: "", password: "" },
    {
      email: (email) => isRequired(S.email)(email) ?? (isEmail(email) ? undefined : S.emailInvalidText),
      password: isRequired(S.password),
    },
  );
  const [busy, setBusy] = useState(false);
  const hasExpired = useLogin((state) => state.hasExpired);
  const [problem, setProblem] = useState<string>();
  const ending = gate.isSuspended ? S.cwSuspendedYou : S.tfwSignIn;

  /** Whatever the way in: once it worked the router takes the page away, so it stays busy until then. */
  const enter = async (signIn: () => Promise<boolean>) => {
    if (busy) return true;
    setProblem(undefined);
    setBusy(true);
    try {
      if (await signIn()) return true;
    } catch (error) {
      setProblem(signInProblem(error));
    }
    setBusy(false);
    return false;
  };

  const submit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const form = event.currentTarget;
    if (!check(form)) return;
    const isIn = await enter(async () => {
      await login.signIn(values.email.trim(), values.password);
      set("password", "");
      return true;
    });
    const password = form.elements.namedItem("password");
    if (!isIn && password instanceof HTMLInputElement) password.select();
  };

  return (
    <AuthPage logo={<BrandLogo />} title={S.loginToYourAccount}>
      {/* Above the fields: what is typed goes there. */}
      <ServerInUse />
      <form noValidate className={styles.form} onSubmit={(event) => void submit(event)}>
        <KsTextField
          {...field("email")}
          label={S.email}
          type="email"
          autoComplete="username"
          autoCapitalize="none"
          enterKeyHint="next"
        />
        <KsTextField
          {...field("password")}
          // Once it was accepted it is emptied, while the next page is still on its way.
          {...(busy && { error: undefined })}
          label={S.password}
          type="password"
          autoComplete="current-password"
          enterKeyHint="go"
        />
        <KsButton
          look="text"
          className={styles.forgot}
          onClick={() => void navigate("/login/resetPasswordRequest", { state: values.email.trim() })}
        >
          {S.passwordForgotText}
        </KsButton>
        <KsFormProblem text={problem ?? (hasExpired && !busy ? ending : undefined)} />
        <KsGradientButton type="submit" busy={busy} label={busy ? S.loginSigningIn : S.login} />
      </form>
      <OtherWays enter={enter} />
      {settings.signUpPath && (
        <p className={styles.aside}>
          {S.loginNewHere}
          <KsButton look="text" onClick={() => void navigate("/login/signup")}>
            {S.loginCreateAccount}
          </KsButton>
        </p>
      )}
    </AuthPage>
  );
};
