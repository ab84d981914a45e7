import type { ReactNode } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsChip.module.css";

interface Props {
  children: ReactNode;
  icon?: Icon | undefined;
  /** Given, the chip is a choice that is on or off. */
  selected?: boolean | undefined;
  onTap?: (() => void) | undefined;
  /** Adds a cross that takes the chip away. */
  onRemove?: (() => void) | undefined;
  disabled?: boolean;
}

/** A small choice, filter or label. Without `onTap` it only shows. */
export const KsChip = ({ children, icon, selected, onTap, onRemove, disabled = false }: Props) => {
  const Mark = selected ? CheckIcon : icon;
  const content = (
    <>
      {Mark && <Mark className={styles.icon} aria-hidden />}
      <span className={styles.label}>{children}</span>
    </>
  );
  return (
    <span className={styles.chip} data-selected={selected || undefined} data-disabled={disabled || undefined}>
      {onTap ? (
        <button
          type="button"
          className={styles.body}
          aria-pressed={selected}
          disabled={disabled}
          onClick={() => {
            tick();
            onTap();
          }}
        >
          {content}
        </button>
      ) : (
        <span className={styles.body}>{content}</span>
      )}
      {onRemove && (
        <button
          type="button"
          className={styles.remove}
          aria-label={S.edRemove}
          disabled={disabled}
          onClick={onRemove}
        >
          <CloseIcon aria-hidden />
        </button>
      )}
    </span>
  );
};
