/*
 * Lets people change their own password. A save sends the current and the wanted password. A clear
 * refusal is worded in the form, while an error that leaves the outcome open goes through
 * `findOut`, which tries the new password and signs in with it. The fields show two kinds of
 * message: problems worked out from the draft on each render, and the refusal kept from the last
 * save.
 */
import { useId, useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsCard, KsForm, KsFormProblem, KsGradientButton, KsTextField, ksSnackDone } from "@/config/themes";
import { passwordChecks } from "@/core/auth/passwordRules";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { useForm } from "@/widgets/form/useForm";
import { useLeave } from "@/widgets/page/useLeave";
import { KsPage } from "@/widgets/page/KsPage";
import { PasswordChecklist } from "./PasswordChecklist";
import { passwordProblems, passwordRefusal, type PasswordProblems, type Passwords } from "./passwordWording";

const blank: Passwords = { current: "", wanted: "", again: "" };

export const ChangePasswordPage = () => {
  const { client, login } = useServices();
  const leave = useLeave("/profile");
  // Without the policy the usual rules apply, and the server decides.
  const { data: policy } = useLoad({
    key: ["passwordPolicy"],
    load: async () => (await client.getUserService().getUserPasswordPolicy()) ?? null,
  });
  const [refusal, setRefusal] = useState<PasswordProblems>({});
  // Always throws, so neither the success message nor the way back to the profile follows a
  // refused save.
  const refuse = (why: PasswordProblems): never => {
    setRefusal(why);
    throw new SaveCalledOff();
  };
  /**
   * Without an answer the password may have been changed, which ends the old session. Then it signs in with the new
   * one.
   */
  const findOut = async (wanted: string, error: unknown) => {
    // The check can fail too. Then it stays open which password holds, and the form says so
    // instead of showing the first error.
    const unsure = () => refuse({ form: S.pwMaybeChanged });
    // The current address, because the session's token still has the one from the sign-in.
    const sub = login.state.getState().user?.email;
    // If the new password doesn't work, the change hasn't happened, and the first error is the one
    // to show. Without an email there is nothing to check with, and the same error is shown.
    if (!sub || !(await client.isPassword(wanted, { ...client.account, sub }).catch(unsure)))
      return refuse(passwordRefusal(error));
    return login.signIn(sub, wanted).catch(unsure);
  };
  const { draft, ...form } = useForm({
    about: ["password"],
    fleeting: true,
    blank,
    async save({ current, wanted }) {
      setRefusal({});
      await client
        .changePassword(current, wanted)
        .catch((error: unknown) =>
          mayBeDone(error) ? findOut(wanted, error) : refuse(passwordRefusal(error)),
        );
      // Reached after a plain success or once `findOut` has signed in, since every refusal throws
      // before this.
      ksSnackDone(S.passwordSuccessNotification);
      leave();
    },
  });
  const id = useId();
  const problems = passwordProblems(draft, policy);
  const field = (name: keyof Passwords) => ({
    type: "password" as const,
    autoComplete: name === "current" ? "current-password" : "new-password",
    readOnly: form.saving,
    value: draft[name],
    error: refusal[name],
    problem: problems[name],
    // The refusal was about the passwords as they were sent, so an edit in one field clears it for
    // all of them.
    onChange(text: string) {
      form.change({ [name]: text });
      setRefusal({});
    },
  });

  return (
    <KsPage title={S.changePassword}>
      <KsCard>
        <KsForm id={id} onSubmit={() => void form.save()}>
          <KsTextField label={S.currentPassword} {...field("current")} />
          <KsTextField label={S.newPassword} {...field("wanted")} />
          <PasswordChecklist checks={passwordChecks(draft.wanted, policy)} />
          <KsTextField label={S.newPassword2} {...field("again")} />
        </KsForm>
      </KsCard>
      <KsFormProblem text={refusal.form} />
      <KsGradientButton
        type="submit"
        form={id}
        icon={CheckIcon}
        label={S.changePassword}
        busy={form.saving}
      />
    </KsPage>
  );
};
