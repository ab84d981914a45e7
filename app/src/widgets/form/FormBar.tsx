import type { ComponentProps } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { fieldsAreValid, KsFormProblem, KsGradientButton } from "@/config/themes";
import { markPage } from "@/utils/markPage";
import styles from "./FormBar.module.css";
import type { Filled } from "./useForm";

interface Button extends ComponentProps<typeof KsGradientButton> {
  /** Keeps the bar's room, so that nothing moves when it comes and goes. */
  hidden?: boolean;
}

const underSave = markPage(styles.underSave!);

/** The main button of a page, at the bottom edge, under what kept it from saving. Put it last. */
export const SaveBar = ({ problem, hidden, ...button }: Button & { problem?: string | undefined }) => (
  <div ref={hidden ? undefined : underSave} className={styles.room} data-problem={problem ? "" : undefined}>
    <div className={styles.bar} hidden={hidden}>
      <KsFormProblem text={problem} />
      <KsGradientButton icon={CheckIcon} {...button} />
    </div>
  </div>
);

interface Props<Answer> extends Pick<Button, "label" | "icon" | "hidden"> {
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
