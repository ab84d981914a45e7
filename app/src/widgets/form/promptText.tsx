import { useId, useState, type ComponentProps } from "react";
import {
  KsButton,
  KsDialog,
  KsForm,
  KsFormProblem,
  KsTextField,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import type { Why } from "@/utils/services/failure/whyNotDone";
import { useSave, type AfterSave } from "./useSave";

interface Prompt extends Pick<AfterSave<string>, "reloads" | "answerFor"> {
  title: string;
  label: string;
  /** Above the field. */
  message?: string | undefined;
  initial?: string | undefined;
  confirmLabel?: string | undefined;
  /** What follows can't be taken back. */
  danger?: boolean;
  /** The dialog stays until this has succeeded. When it throws, the dialog says so and keeps the text. */
  onSave?: (text: string) => unknown;
  failure?: Why | undefined;
  /** What a text makes, where it is the name of a new thing. See `AfterSave`. */
  adds?: (text: string) => object;
  /** An empty text is an answer too, such as "no name of its own". Else the field asks for a name. */
  allowEmpty?: boolean;
  /** What is wrong with a text, an empty one included. The field then says so, and the dialog stays open. */
  check?: (text: string) => string | undefined;
  /** Whatever is to differ from one line of at most 60 characters, each word with a capital. */
  field?: Partial<Omit<ComponentProps<typeof KsTextField>, "label" | "value" | "onChange">>;
}

/** Asks for a text and gives it trimmed, changed or not. Undefined when people cancelled. */
export const promptText = (prompt: Prompt): Promise<string | undefined> =>
  openLayer<string>((layer) => <PromptDialog layer={layer} {...prompt} />);

function PromptDialog({ layer, title, label, message, ...prompt }: Prompt & { layer: LayerHandle<string> }) {
  const {
    initial = "",
    confirmLabel = S.wtSave,
    onSave,
    failure,
    allowEmpty = false,
    check,
    danger,
    field,
    reloads,
    adds,
  } = prompt;
  const [text, setText] = useState(initial);
  const form = useId();

  // A blank may be part of a password.
  const answer = field?.type === "password" ? text : text.trim();
  const { saving, problem, save } = useSave(layer, failure, {
    reloads,
    adds: adds?.(answer),
    answerFor: prompt.answerFor ?? (() => answer),
  });
  const submit = () =>
    void save(async () => {
      await onSave?.(answer);
      return answer;
    });
  return (
    <KsDialog
      {...modalOf(layer, { busy: saving, unsaved: text.trim() !== initial.trim() })}
      title={title}
      actions={
        <>
          <KsButton look="text" disabled={saving} onClick={() => layer.close()}>
            {S.cancel}
          </KsButton>
          <KsButton type="submit" danger={danger} form={form} busy={saving}>
            {confirmLabel}
          </KsButton>
        </>
      }
    >
      <KsForm id={form} onSubmit={submit}>
        {message && <p>{message}</p>}
        <KsTextField
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- The field is all that the dialog is for.
          autoFocus
          counter
          maxLength={60}
          autoCapitalize="words"
          autoComplete="off"
          problem={check?.(answer) ?? (answer || allowEmpty ? undefined : S.dvwNameRequired)}
          {...field}
          label={label}
          readOnly={saving}
          value={text}
          onChange={setText}
        />
        <KsFormProblem text={problem} />
      </KsForm>
    </KsDialog>
  );
}
