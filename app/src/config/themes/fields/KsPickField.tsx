/*
 * Shows a choice as a button within a field frame and leaves choosing to the caller: a press calls
 * `onOpen`, and the result comes back as `value`. It keeps no state of its own.
 */
import { useId } from "react";
import OpenIcon from "~icons/material-symbols/unfold-more-rounded";
import type { Icon } from "../surfaces/KsIconChip";
import { ClearButton } from "./ClearButton";
import { controlProps, FieldFrame, type FieldTexts } from "./FieldFrame";
import styles from "./KsSelect.module.css";

interface Props extends FieldTexts {
  /** What is chosen, in words. */
  value: string | undefined;
  placeholder?: string | undefined;
  icon?: Icon | undefined;
  onOpen: () => void;
  /** If given, the choice can be cleared. */
  onClear?: (() => void) | undefined;
}

/** Looks like a select, for a choice that is made in a sheet. */
export function KsPickField({ value, placeholder, icon: Icon, onOpen, onClear, ...texts }: Props) {
  const id = useId();
  // These two are meant for inputs and are kept off the button; the rest of the control's props go
  // onto it.
  const { required: _, "aria-invalid": __, ...button } = controlProps(id, texts);
  // Only undefined counts as nothing chosen, so an empty string can still be cleared. While this
  // button shows, the arrow is left out.
  const clear = onClear && value !== undefined && !texts.disabled && (
    <ClearButton of={texts.label} onClear={onClear} />
  );
  return (
    <FieldFrame {...texts} id={id} end={clear}>
      <button
        {...button}
        type="button"
        className={styles.value}
        aria-haspopup="dialog"
        aria-label={`${texts.label}: ${value ?? placeholder ?? ""}`}
        onClick={onOpen}
      >
        {Icon && <Icon className={styles.icon} />}
        <span className={styles.label} data-empty={value === undefined || undefined}>
          <bdi>{value ?? placeholder ?? "\u00a0"}</bdi>
        </span>
        {!clear && <OpenIcon className={styles.arrow} />}
      </button>
    </FieldFrame>
  );
}
