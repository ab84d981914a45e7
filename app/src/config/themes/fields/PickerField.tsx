/*
 * Wraps a native date or time input in the common frame, with an icon before it and a clear button
 * behind it. What people type goes to the draft of `useTypedText` first, and only a valid text
 * goes on to `onChange`. The draft's problem takes the place of an error from the parent.
 */
import { useId } from "react";
import type { Icon } from "../surfaces/KsIconChip";
import { ClearButton } from "./ClearButton";
import styles from "./PickerField.module.css";
import { controlProps, FieldFrame, type FieldTexts } from "./FieldFrame";
import { useTypedText } from "./useTypedText";

interface Props extends FieldTexts {
  type: "date" | "time" | "datetime-local";
  icon: Icon;
  /** Values and bounds are in the engine's own form, which sorts as text. */
  value: string;
  min?: string | undefined;
  max?: string | undefined;
  problemOf?: (text: string) => string | undefined;
  onChange: (text: string) => void;
  onClear?: (() => void) | undefined;
}

/** One of the engine's inputs for days and times, in our frame. A tap anywhere on it opens the phone's picker. */
export function PickerField(props: Props) {
  const { type, icon: Icon, value, min, max, problemOf, onChange, onClear, ...given } = props;
  const id = useId();
  // An empty text is never a problem here, so `problemOf` needn't handle one.
  const check = (text: string) => (text ? problemOf?.(text) : undefined);
  const draft = useTypedText(value, check);
  const texts = { ...given, error: draft.problem ?? given.error };
  return (
    <FieldFrame
      {...texts}
      id={id}
      start={<Icon />}
      end={
        onClear &&
        draft.text &&
        !texts.disabled && (
          <ClearButton
            of={texts.label}
            onClear={() => {
              // While someone is typing, a new `value` doesn't replace the draft, so the draft
              // must go or the old text would stay.
              draft.drop();
              onClear();
            }}
          />
        )
      }
    >
      <input
        {...controlProps(id, texts)}
        {...draft.control}
        {...{ type, min, max }}
        className={styles.input}
        data-empty={!draft.text || undefined}
        value={draft.text}
        onClick={(event) => event.currentTarget.showPicker()}
        onChange={({ target: { value: text } }) => {
          draft.type(text);
          // Emptiness is told through `onClear` alone. Without it nothing is reported, and the old
          // value returns on blur.
          if (!text) onClear?.();
          else if (!check(text)) onChange(text);
        }}
      />
    </FieldFrame>
  );
}
