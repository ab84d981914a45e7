import type { ComponentProps } from "react";
import { fieldsAreValid } from "@/config/themes";
import { SaveBar } from "./SaveBar";
import type { Filled } from "./useForm";

interface Props<Answer> extends Pick<ComponentProps<typeof SaveBar>, "label" | "icon"> {
  form: Filled<Answer>;
  /** For a page that leaves once it is saved. */
  onSaved?: ((answer: Answer | true) => void) | undefined;
}

/** The end of a page that is a form. */
export const FormBar = <Answer,>({ form, onSaved, ...button }: Props<Answer>) => {
  const submit = async () => {
    if (!fieldsAreValid()) return;
    const answer = await form.save();
    if (answer !== undefined) onSaved?.(answer);
  };
  return <SaveBar {...button} busy={form.saving} problem={form.problem} onPressed={() => void submit()} />;
};
