import type { ComponentProps } from "react";
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormDialog } from "./FormDialog";
import type { Save } from "./Save";
import { useForm, type Options } from "./useForm";

interface Text {
  readonly name: string;
}

interface Prompt extends Partial<
  Pick<Options<Text, string>, "about" | "fleeting" | "read" | "done" | "failed" | "reloads">
> {
  title: string;
  label: string;
  /** Above the field. */
  message?: string | undefined;
  initial?: string | undefined;
  confirmLabel?: string | undefined;
  /** What follows can't be taken back. */
  danger?: boolean;
  /**
   * The dialog stays until this has succeeded. When it throws, the dialog says so and keeps the text. `isNew` is false
   * for the text that is stored already.
   */
  onSave?: (text: string, isNew: boolean) => unknown;
  /** In place of `onSave`: see `useForm`. */
  save?: Save<Text, unknown>;
  /** An empty text is an answer too, such as "no name of its own". Else the field asks for a name. */
  allowEmpty?: boolean;
  /** What is wrong with a text, an empty one included. The field then says so, and the dialog stays open. */
  check?: (text: string) => string | undefined;
  /** Overrides the default: one line of at most 60 characters, each word with a capital. */
  field?: Partial<Omit<ComponentProps<typeof KsTextField>, "label" | "value" | "onChange">>;
}

/** Asks for a text and gives it trimmed, changed or not. Undefined when people cancelled. */
export const promptText = (prompt: Prompt): Promise<string | undefined> =>
  openLayer<string>((layer) => <PromptDialog layer={layer} prompt={prompt} />);

function PromptDialog({ layer, prompt }: { layer: LayerHandle<string>; prompt: Prompt }) {
  const { about = [], title, message, initial = "", onSave, save, check, ...rest } = prompt;
  const send: Save<Text, string> = async (draft, ...given) => {
    const text = draft.name.trim();
    await (save ? save(draft, ...given) : onSave?.(text, form.unsaved));
    return text;
  };
  const form = useForm<Text, string>({
    ...rest,
    about: [...about, "prompt", title],
    known: { name: initial },
    save: Object.assign(send, { look: save?.look }),
  });
  const text = form.draft.name.trim();
  return (
    <FormDialog layer={layer} form={form} title={title} saveLabel={rest.confirmLabel} danger={rest.danger}>
      {message && <p>{message}</p>}
      <KsTextField
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The field is all that the dialog is for.
        autoFocus
        counter
        maxLength={60}
        autoCapitalize="words"
        autoComplete="off"
        problem={check?.(text) ?? (text || rest.allowEmpty ? undefined : S.dvwNameRequired)}
        {...rest.field}
        label={rest.label}
        readOnly={form.saving}
        {...form.field("name")}
      />
    </FormDialog>
  );
}
