import { useId, useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsCard, KsForm, KsFormProblem, KsGradientButton, KsTextField, ksSnackDone } from "@/config/themes";
import { passwordChecks } from "@/core/auth/passwordRules";
import { useTask } from "@/core/auth/useTask";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { useLeave } from "@/widgets/page/useLeave";
import { KsPage } from "@/widgets/page/KsPage";
import { PasswordChecklist } from "./PasswordChecklist";
import { passwordProblems, passwordRefusal, type PasswordProblems, type Passwords } from "./passwordWording";

export const ChangePasswordPage = () => {
  const { client, login } = useServices();
  const leave = useLeave("/profile");
  // Without it the usual rules hold, and the server has the last word.
  const { data: policy } = useLoad({
    key: ["passwordPolicy"],
    load: async () => (await client.getUserService().getUserPasswordPolicy()) ?? null,
  });
  const [passwords, setPasswords] = useState<Passwords>({ current: "", wanted: "", again: "" });
  const [isChecked, setIsChecked] = useState(false);
  const [refusal, setRefusal] = useState<PasswordProblems>({});
  const { busy, run } = useTask();
  const form = useId();
  const problems = passwordProblems(passwords, policy);

  const change = async () => {
    setIsChecked(true);
    setRefusal({});
    if (Object.values(problems).some(Boolean)) return;
    try {
      await client.changePassword(passwords.current, passwords.wanted);
      ksSnackDone(S.passwordSuccessNotification);
      leave();
    } catch (error) {
      if (!mayBeDone(error)) return setRefusal(passwordRefusal(error));
      await findOut(error);
    }
  };
  /** The answer may have been lost. The old session is over then, and a sign-in with the new password goes on. */
  const findOut = async (error: unknown) => {
    const name = client.getAuthUser()?.sub;
    try {
      if (!name || !(await client.isPassword(passwords.wanted))) return setRefusal(passwordRefusal(error));
      ksSnackDone(S.passwordSuccessNotification);
      await login.signIn(name, passwords.wanted);
      leave();
    } catch {
      setRefusal({ form: S.pwMaybeChanged });
    }
  };
  const field = (name: keyof Passwords) => ({
    type: "password",
    autoComplete: name === "current" ? "current-password" : "new-password",
    readOnly: busy,
    value: passwords[name],
    error: refusal[name] ?? (isChecked ? problems[name] : undefined),
    onChange(text: string) {
      setPasswords({ ...passwords, [name]: text });
      setRefusal({});
    },
  });

  return (
    <KsPage title={S.changePassword}>
      <KsCard>
        <KsForm id={form} onSubmit={() => void run(change)}>
          <KsTextField label={S.currentPassword} {...field("current")} />
          <KsTextField label={S.newPassword} {...field("wanted")} />
          <PasswordChecklist checks={passwordChecks(passwords.wanted, policy)} />
          <KsTextField label={S.newPassword2} {...field("again")} />
        </KsForm>
      </KsCard>
      <KsFormProblem text={refusal.form} />
      <KsGradientButton type="submit" form={form} icon={CheckIcon} label={S.changePassword} busy={busy} />
    </KsPage>
  );
};
