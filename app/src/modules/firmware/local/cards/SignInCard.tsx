/*
 * Asks for the device's username and password and hands the submission to the caller. Both texts
 * live with the caller, which can use them for the sign-in itself, while the step supplies the
 * problem to show and the busy state. The button stays disabled as long as there is no sign-in
 * handler.
 */
import { KsButton, KsForm, KsFormProblem, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import type { StepOf } from "../LocalUpdate";
import styles from "./cards.module.css";
import { StepCard } from "./StepCard";

interface Props {
  step: StepOf<"signIn">;
  username: string;
  password: string;
  setUsername: (username: string) => void;
  setPassword: (password: string) => void;
  /** Undefined until there is something to install. */
  onSignIn: (() => void) | undefined;
}

export function SignInCard({ step, username, password, setUsername, setPassword, onSignIn }: Props) {
  const submit = () => {
    // The keyboard would cover what comes next.
    if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur();
    // The handler can still be missing when the form is submitted, and then nothing happens beyond
    // closing the keyboard.
    onSignIn?.();
  };
  return (
    <StepCard title={S.lupSignIn}>
      <p className={styles.aside}>{S.lupSignInHint}</p>
      <KsForm onSubmit={submit}>
        <KsTextField
          label={S.dcUsername}
          value={username}
          onChange={setUsername}
          autoComplete="username"
          exact
          enterKeyHint="next"
        />
        <KsTextField
          type="password"
          label={S.password}
          value={password}
          onChange={setPassword}
          autoComplete="current-password"
        />
        <KsFormProblem text={step.problem} />
        <KsButton type="submit" busy={step.busy} disabled={!onSignIn}>
          {S.lupSignInBtn}
        </KsButton>
      </KsForm>
    </StepCard>
  );
}
