/*
 * Signs people in by email and password, and leads on to the other ways, a forgotten password and
 * a new account. A submit runs the form's save, which calls the login service, empties the
 * password and then waits while the next page loads. A refusal leaves the password in place and
 * selects it. Leaving the page gives up a sign-in that is still under way.
 */
import { useEffect } from "react";
import { useNavigate } from "react-router";
import { closeAccountOverlays } from "@/config/themes/overlay/overlayStore";
import { KsButton, KsForm, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { settings } from "@/config/settings";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { signInProblem } from "../authWording";
import { emailProblem, isRequired } from "@/utils/emailProblem";
import { untilGone } from "../untilGone";
import { useServerInUse } from "../useServerInUse";
import { AuthPage } from "./AuthPage";
import { BrandLogo } from "./BrandLogo";
import { OtherWays } from "./OtherWays";
import { ServerInUse } from "./ServerInUse";
import styles from "./form.module.css";

const blank = { email: "", password: "" };

export const LoginPage = () => {
  const { gate, login } = useServices();
  const navigate = useNavigate();
  const hasExpired = useLogin((state) => state.hasExpired);
  // The page of the ended session stays until this one has loaded, and can open sheets until then.
  useEffect(closeAccountOverlays, []);
  // Only the cleanup does anything: it runs when the page goes away, so an attempt can't finish
  // behind another page.
  useEffect(() => () => login.giveUp(), [login]);
  // A change of server discards drafts. The form has to render then: at the next letter it would lose that letter.
  useServerInUse();
  // Why the last session ended. It shows only while hasExpired is set, no attempt is running and
  // the form has no problem of its own to tell.
  const ending = gate.isSuspended ? S.cwSuspendedYou : S.tfwSignIn;
  const form = useForm({
    about: ["sign-in"],
    fleeting: true,
    blank,
    async save({ email, password }) {
      // The address is trimmed, as keyboards and pasting add spaces. The password goes out exactly
      // as typed, since a space may belong to it.
      await login.signIn(email.trim(), password);
      // Reached only after a success: a refusal throws in the line above, and the password stays
      // for the submit handler to select.
      form.change({ password: "" });
      // Keeps the form saving, and so the button busy and the empty password unmarked, until this
      // wait ends.
      await untilGone();
    },
    failed: signInProblem,
  });
  const { draft, saving, problem } = form;
  const submit = async ({ elements }: HTMLFormElement) => {
    // Has to be awaited, because the password can be selected only once the attempt is over.
    await form.save();
    // Found by the name that is set on the password field below. The lookup can also give null or
    // a list of elements, hence the check of its type.
    const password = elements.namedItem("password");
    // After a refusal the next letter replaces the whole password. After a success the field is
    // empty, and this changes nothing.
    if (password instanceof HTMLInputElement) password.select();
  };

  return (
    <AuthPage logo={<BrandLogo />} title={S.loginToYourAccount}>
      {/* Above the fields, because what is typed is sent there. */}
      <ServerInUse />
      <KsForm onSubmit={(form) => void submit(form)}>
        <KsTextField
          {...form.field("email")}
          label={S.email}
          problem={emailProblem(draft.email)}
          inputMode="email"
          autoComplete="username"
          enterKeyHint="next"
        />
        <KsTextField
          {...form.field("password")}
          name="password"
          label={S.password}
          // The password is cleared after a success, while the next page is still loading.
          problem={draft.password || saving ? undefined : isRequired(S.password)}
          type="password"
          autoComplete="current-password"
          enterKeyHint="go"
        />
        <KsButton
          look="text"
          className={styles.forgot}
          onClick={() => void navigate("/login/resetPasswordRequest", { state: draft.email.trim() })}
        >
          {S.passwordForgotText}
        </KsButton>
        <KsFormProblem text={problem ?? (hasExpired && !saving ? ending : undefined)} />
        <KsGradientButton type="submit" busy={saving} label={saving ? S.loginSigningIn : S.login} />
      </KsForm>
      <OtherWays />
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
