import type { CSSProperties, ReactNode } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import ExpandIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { ink } from "../Ks";
import type { Icon } from "../surfaces/KsIconChip";
import { useLongPress } from "../surfaces/useLongPress";
import styles from "./KsChip.module.css";

interface Props {
  children: ReactNode;
  icon?: Icon | undefined;
  /** If given, the chip is a choice that is on or off. */
  selected?: boolean | undefined;
  /** False keeps the check mark off a selected chip. */
  check?: boolean;
  /** Any CSS colour, for when it is selected. */
  color?: string | undefined;
  /** Follows the label. */
  count?: number | undefined;
  /** What a screen reader calls the tap, in place of the label and the count. */
  spoken?: string | undefined;
  /** The tap opens a menu or a sheet to choose from: an arrow at the end says so. */
  expands?: boolean;
  onTap?: (() => void) | undefined;
  onLongPress?: (() => void) | undefined;
  /** Adds a cross that takes the chip away. */
  onRemove?: (() => void) | undefined;
  /** Names that cross for screen readers. */
  removeLabel?: string | undefined;
  disabled?: boolean | undefined;
}

/** A small choice, filter or label. Without `onTap` it only shows. */
export const KsChip = ({ children, icon, selected, onTap, onRemove, disabled = false, ...look }: Props) => {
  const { expands = false, check = !expands, color, count } = look;
  const press = useLongPress(onTap, look.onLongPress);
  const Mark = selected && check ? CheckIcon : icon;
  const content = (
    <>
      {Mark && <Mark className={styles.icon} aria-hidden />}
      <span className={styles.label} dir="auto">
        {children}
      </span>
      {count !== undefined && <span className={styles.count}> {numberText(count)}</span>}
      {expands && <ExpandIcon className={styles.arrow} />}
    </>
  );
  return (
    <span
      className={styles.chip}
      data-selected={selected || undefined}
      data-disabled={disabled || undefined}
      style={color ? ({ "--color": color, "--ink": ink(color) } as CSSProperties) : undefined}
    >
      {onTap ? (
        <button
          type="button"
          className={styles.body}
          aria-label={look.spoken}
          aria-pressed={expands ? undefined : selected}
          aria-haspopup={expands || undefined}
          disabled={disabled}
          {...press}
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
          aria-label={look.removeLabel ?? S.edRemove}
          disabled={disabled}
          onClick={onRemove}
        >
          <CloseIcon />
        </button>
      )}
    </span>
  );
};
