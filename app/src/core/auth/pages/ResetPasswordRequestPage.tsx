/*
 * Asks for an email address and has the server send a link for a new password to it. Once the
 * request went through, the form gives way to MailSent; until then it stays, with any problem
 * under the field.
 */
import { useState } from "react";
import { useLocation } from "react-router";
import { KsForm, KsFormProblem, KsGradientButton, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { resetProblem } from "../authWording";
import { isEmail } from "@/utils/emailProblem";
import { AuthPage } from "./AuthPage";
import { MailSent } from "./MailSent";
import { useBackToSignIn } from "./useBackToSignIn";

/** The sign-in page hands over the address that was typed there. */
export const ResetPasswordRequestPage = () => {
  const back = useBackToSignIn();
  // Router state can be anything, and is null when the page was opened by its address, so it
  // counts only if it is a string.
  const typed: unknown = useLocation().state;
  const blank = { email: typeof typed === "string" ? typed : "" };
  const [isSent, setIsSent] = useState(false);
  const form = useForm({
    about: ["new password"],
    fleeting: true,
    blank,
    // The result matters: submit takes undefined as a failure, so a success has to give something
    // else.
    save: ({ email }, { client }) => client.sendResetPasswordLink(email.trim()),
    failed: resetProblem,
  });
  const { draft } = form;
  // A failed request leaves isSent false, and the form stays open with what was typed.
  const submit = async () => setIsSent((await form.save()) !== undefined);

  // The same words whether or not the address has an account: strangers learn nothing.
  if (isSent) return <MailSent title={S.rpSentTitle} text={S.rpUnchecked} />;
  return (
    <AuthPage title={S.rpTitle} subtitle={S.rpBody} onBack={back}>
      <KsForm onSubmit={() => void submit()}>
        <KsTextField
          {...form.field("email")}
          label={S.email}
          problem={isEmail(draft.email) ? undefined : S.suErrEmail}
          inputMode="email"
          autoComplete="username"
          enterKeyHint="send"
        />
        <KsFormProblem text={form.problem} />
        <KsGradientButton type="submit" busy={form.saving} label={S.rpSend} />
      </KsForm>
    </AuthPage>
  );
};
