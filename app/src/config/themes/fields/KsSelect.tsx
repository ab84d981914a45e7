// oxlint-disable jsx-a11y/prefer-tag-over-role -- The engine opens its own select in the phone's look, not in ours.
import { useId, useState, type FocusEvent } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import DownIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { tick } from "@/platform/haptics";
import { AnchoredLayer } from "../overlay/AnchoredLayer";
import { moveInList } from "../overlay/listKeys";
import type { Icon } from "../surfaces/KsIconChip";
import { controlProps, FieldFrame, type FieldTexts } from "./FieldFrame";
import styles from "./KsSelect.module.css";

export interface Option<Value> {
  value: Value;
  label: string;
  icon?: Icon;
  disabled?: boolean;
}

interface Props<Value> extends FieldTexts {
  options: readonly Option<Value>[];
  /** Undefined while nothing is chosen. */
  value: Value | undefined;
  /** Also for a pick of the entry already shown: "Custom…" may have something to ask again. */
  onChange: (value: Value) => void;
  placeholder?: string;
}

/** A long list opens at what is chosen. `scrollIntoView` would move the page, too. */
const showMiddle = ({ currentTarget: entry }: FocusEvent<HTMLElement>) => {
  const list = entry.closest("dialog");
  list?.scrollTo(0, entry.offsetTop - list.clientHeight / 2);
};

export function KsSelect<Value extends string | number | boolean | null>({
  options,
  value,
  onChange,
  placeholder,
  ...texts
}: Props<Value>) {
  const id = useId();
  const anchor = `--select${id}`;
  const [open, setOpen] = useState(false);
  // Each anchor slows down every layout of its page, so this becomes one only when it opens. It stays one while the
  // list fades out.
  const [isAnchor, setIsAnchor] = useState(false);
  if (open && !isAnchor) setIsAnchor(true);
  const chosen = options.find((option) => option.value === value);
  const { required: _, ...button } = controlProps(id, texts);

  const choose = (option: Option<Value>) => {
    tick();
    setOpen(false);
    onChange(option.value);
  };

  return (
    <div className={styles.select} style={{ anchorName: isAnchor ? anchor : undefined }}>
      <FieldFrame {...texts} id={id}>
        <button
          {...button}
          type="button"
          role="combobox"
          className={styles.value}
          aria-haspopup="listbox"
          aria-expanded={open}
          aria-controls={open ? `${id}-options` : undefined}
          aria-required={texts.required}
          onClick={() => setOpen(true)}
          onKeyDown={(event) => {
            if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
            event.preventDefault();
            setOpen(true);
          }}
        >
          {chosen?.icon && <chosen.icon className={styles.icon} aria-hidden />}
          <span className={styles.label} data-empty={!chosen || undefined}>
            <bdi>{chosen?.label ?? placeholder ?? "\u00a0"}</bdi>
          </span>
          <DownIcon className={styles.arrow} />
        </button>
      </FieldFrame>
      <AnchoredLayer wide anchor={anchor} open={open} onClose={() => setOpen(false)}>
        <div
          id={`${id}-options`}
          role="listbox"
          aria-label={texts.label}
          tabIndex={-1}
          className={styles.options}
          onKeyDown={moveInList}
          data-autofocus
        >
          {options.map((option) => (
            <button
              key={String(option.value)}
              type="button"
              role="option"
              aria-selected={option === chosen}
              tabIndex={-1}
              disabled={option.disabled}
              className={styles.option}
              data-entry
              data-autofocus={option === chosen ? "" : undefined}
              onFocus={option === chosen ? showMiddle : undefined}
              onClick={() => choose(option)}
            >
              {option.icon && <option.icon className={styles.icon} aria-hidden />}
              <span className={styles.label}>
                {/* Else ">" would turn into "<" in a page that runs from right to left. */}
                <bdi>{option.label}</bdi>
              </span>
              {option === chosen && <CheckIcon className={styles.check} />}
            </button>
          ))}
        </div>
      </AnchoredLayer>
    </div>
  );
}
