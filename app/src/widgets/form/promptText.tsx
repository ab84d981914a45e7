import type { QueryKey } from "@tanstack/react-query";
import type { ComponentProps } from "react";
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import type { Why } from "@/utils/services/failure/whyNotDone";
import { FormDialog } from "./FormDialog";
import { saveNew, type Adding } from "./saveNew";
import { saveOver } from "./saveOver";
import { useForm } from "./useForm";

interface Prompt {
  /** The thing that gets the name, where there are several of its kind. */
  about?: QueryKey;
  title: string;
  label: string;
  /** Above the field. */
  message?: string | undefined;
  initial?: string | undefined;
  /** Reads the current name. One that somebody else has given meanwhile isn't replaced without a question. */
  read?: () => Promise<string>;
  confirmLabel?: string | undefined;
  /** What follows can't be taken back. */
  danger?: boolean;
  /** The dialog stays until this has succeeded. When it throws, the dialog says so and keeps the text. */
  onSave?: (text: string) => unknown;
  failure?: Why | undefined;
  /** See `useForm`. */
  done?: (text: string) => string | undefined;
  reloads?: readonly QueryKey[];
  /** For a text that names something new: it is added only once, however often people have to press. */
  adds?: Adding<{ name: string }, string>;
  /** See `useForm`. */
  fleeting?: boolean;
  /** An empty text is an answer too, such as "no name of its own". Else the field asks for a name. */
  allowEmpty?: boolean;
  /** What is wrong with a text, an empty one included. The field then says so, and the dialog stays open. */
  check?: (text: string) => string | undefined;
  /** Overrides the default: one line of at most 60 characters, each word with a capital. */
  field?: Partial<Omit<ComponentProps<typeof KsTextField>, "label" | "value" | "onChange">>;
}

/** Asks for a text and gives it trimmed, changed or not. Undefined when people cancelled. */
export const promptText = (prompt: Prompt): Promise<string | undefined> =>
  openLayer<string>((layer) => <PromptDialog layer={layer} {...prompt} />);

function PromptDialog({ layer, title, label, message, ...prompt }: Prompt & { layer: LayerHandle<string> }) {
  const {
    about = [],
    initial = "",
    read,
    confirmLabel = S.wtSave,
    onSave,
    failure,
    allowEmpty = false,
    check,
    danger,
    field,
    adds,
    fleeting = false,
    done,
    reloads,
  } = prompt;
  const blank = { name: initial };
  const answerOf = ({ name }: typeof blank) => name.trim();
  const write = async (draft: typeof blank) => {
    await onSave?.(answerOf(draft));
    return answerOf(draft);
  };
  const form = useForm<typeof blank, string>({
    about: [...about, "prompt", title],
    known: blank,
    fleeting,
    ...(adds
      ? { save: saveNew(write, { answerFor: (_, draft) => answerOf(draft), ...adds }) }
      : saveOver({ read: read && (async () => ({ name: await read() })), write })),
    done: done && ((_, draft) => done(answerOf(draft))),
    failed: failure,
    reloads,
  });
  const answer = answerOf(form.draft);
  return (
    <FormDialog layer={layer} form={form} title={title} saveLabel={confirmLabel} danger={danger}>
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
        readOnly={form.saving}
        {...form.field("name")}
      />
    </FormDialog>
  );
}
