import { useId } from "react";
import OpenIcon from "~icons/material-symbols/unfold-more-rounded";
import type { Icon } from "../surfaces/KsIconChip";
import { controlProps, FieldFrame, type FieldTexts } from "./FieldFrame";
import styles from "./KsSelect.module.css";

interface Props extends FieldTexts {
  /** What is chosen, in words. */
  value: string | undefined;
  placeholder?: string | undefined;
  icon?: Icon | undefined;
  onOpen: () => void;
}

/** Looks like a select, for a choice that is made in a sheet. */
export function KsPickField({ value, placeholder, icon: Icon, onOpen, ...texts }: Props) {
  const id = useId();
  const { required: _, "aria-invalid": __, ...button } = controlProps(id, texts);
  return (
    <FieldFrame {...texts} id={id}>
      <button
        {...button}
        type="button"
        className={styles.value}
        aria-haspopup="dialog"
        aria-label={`${texts.label}: ${value ?? placeholder ?? ""}`}
        onClick={onOpen}
      >
        {Icon && <Icon className={styles.icon} aria-hidden />}
        <span className={styles.label} data-empty={value === undefined || undefined}>
          <bdi>{value ?? placeholder ?? "\u00a0"}</bdi>
        </span>
        <OpenIcon className={styles.arrow} aria-hidden />
      </button>
    </FieldFrame>
  );
}
