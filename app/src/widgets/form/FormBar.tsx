import type { ComponentProps } from "react";
import { fieldsAreValid, KsButton, type Question } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./FormBar.module.css";
import { SaveBar } from "./SaveBar";
import type { Filled } from "./useForm";
import { useUnsavedGuard } from "./useUnsavedGuard";

interface Props<Answer> extends Pick<ComponentProps<typeof SaveBar>, "label" | "icon"> {
  form: Filled<Answer>;
  /** For a page that leaves once it is saved. */
  onSaved?: ((answer: Answer | true) => void) | undefined;
  /** Asked before people leave with something unsaved. "keeps" for a page that they leave without: their draft waits. */
  leaving?: Partial<Question> | "keeps";
}

/** Says that a form holds what an earlier visit has left unsaved. */
export const Resumed = ({ form }: { form: Filled }) =>
  form.isResumed && (
    <p className={styles.resumed}>
      {S.unsavedChanges}
      <KsButton look="text" onClick={form.drop}>
        {S.discardChanges}
      </KsButton>
    </p>
  );

/** The end of a page that is a form: it saves, says what an earlier visit has left unsaved, and asks before people leave. */
export const FormBar = <Answer,>({ form, onSaved, leaving, ...button }: Props<Answer>) => {
  const keeps = leaving === "keeps";
  const { release } = useUnsavedGuard(form.unsaved && !keeps, keeps ? undefined : leaving, form.drop);
  const submit = async () => {
    if (!fieldsAreValid()) return;
    const answer = await form.save();
    if (answer === undefined || !onSaved) return;
    release();
    onSaved(answer);
  };
  return (
    <>
      <Resumed form={form} />
      <SaveBar {...button} busy={form.saving} problem={form.problem} onPressed={() => void submit()} />
    </>
  );
};
