import type { ComponentProps } from "react";
import { fieldsAreValid, type Question } from "@/config/themes";
import { Resumed } from "./Resumed";
import { SaveBar } from "./SaveBar";
import type { Filled } from "./useForm";
import { useUnsavedGuard } from "./useUnsavedGuard";

interface BarProps<Answer> extends Pick<ComponentProps<typeof SaveBar>, "label" | "icon"> {
  form: Filled<Answer>;
  /** For a page that leaves once it is saved. */
  onSaved?: ((answer: Answer | true) => void) | undefined;
}

interface Props<Answer> extends BarProps<Answer> {
  /** Asked before people leave with something unsaved. "keeps" for a page that they leave without: their draft waits. */
  leaving?: Partial<Question> | "keeps";
}

/** The end of a page that is a form: it saves, says what an earlier visit has left unsaved, and asks before people leave. */
export const FormBar = <Answer,>({ leaving, ...bar }: Props<Answer>) =>
  leaving === "keeps" ? <Bar {...bar} /> : <Guarded {...bar} question={leaving} />;

const Guarded = <Answer,>({
  question,
  onSaved,
  ...bar
}: BarProps<Answer> & { question?: Partial<Question> }) => {
  const { unsaved, saving, drop } = bar.form;
  // What is on its way arrives without the page, too. Its end would close the question, and leave people where they are.
  const release = useUnsavedGuard(unsaved && !saving, question, drop);
  const leave = (answer: Answer | true) => {
    release();
    onSaved?.(answer);
  };
  return <Bar {...bar} onSaved={onSaved && leave} />;
};

const Bar = <Answer,>({ form, onSaved, ...button }: BarProps<Answer>) => {
  const submit = async () => {
    if (!fieldsAreValid()) return;
    const answer = await form.save();
    if (answer !== undefined) onSaved?.(answer);
  };
  return (
    <>
      <Resumed form={form} />
      <SaveBar {...button} busy={form.saving} problem={form.problem} onPressed={() => void submit()} />
    </>
  );
};
