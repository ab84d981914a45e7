import type { ReactNode } from "react";
import { toggled } from "@/utils/toggled";
import { KsChip } from "../actions/KsChip";
import type { OneOf } from "./Choice";
import styles from "./KsChipRow.module.css";
import scrolling from "./sideways.module.css";
import { useChosenInView } from "./useChosenInView";

interface Row {
  /** What the chips are about, for screen readers. */
  label: string;
  /** Goes on in further lines instead of scrolling sideways. */
  wrap?: boolean | undefined;
  children?: ReactNode;
}

/** Any KsChips in a row. Whenever `chosen` changes, the selected one comes into view. */
export const KsChipRow = ({ label, wrap = false, chosen, children }: Row & { chosen?: unknown }) => (
  <div
    // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- A fieldset scrolls back to its start when a menu opens in it.
    role="group"
    ref={useChosenInView<HTMLDivElement>(chosen)}
    aria-label={label}
    // Only these move by themselves. In others a new tick moves the neighbours, and a second tap would choose one of
    // those.
    data-choices={(chosen !== undefined && !wrap) || undefined}
    className={`${styles.row} ${wrap ? styles.wrapping : scrolling.sideways}`}
  >
    {children}
  </div>
);

type Key = string | number | boolean | null;

/** Chips of which one is chosen. `children` follow them. */
export const KsChoiceChips = <Value extends Key>(props: OneOf<Value> & Row) => {
  const { options, value: chosen, onChange, children, ...row } = props;
  return (
    <KsChipRow {...row} chosen={chosen}>
      {options.map(({ value, label, ...look }) => (
        <KsChip
          key={String(value)}
          {...look}
          check={false}
          selected={value === chosen}
          onTap={() => onChange(value)}
        >
          {label}
        </KsChip>
      ))}
      {children}
    </KsChipRow>
  );
};

interface ManyOf<Value> extends Pick<OneOf<Value>, "options"> {
  value: readonly NoInfer<Value>[];
  onChange: (value: NoInfer<Value>[]) => void;
}

/** Chips of which any number are chosen. A chosen value that no chip offers stays chosen. */
export const KsFilterChips = <Value extends Key>(props: ManyOf<Value> & Row) => {
  const { options, value: chosen, onChange, children, ...row } = props;
  const turn = (value: Value) => onChange(toggled(chosen, value));
  return (
    <KsChipRow {...row}>
      {options.map(({ value, label, ...look }) => (
        <KsChip key={String(value)} {...look} selected={chosen.includes(value)} onTap={() => turn(value)}>
          {label}
        </KsChip>
      ))}
      {children}
    </KsChipRow>
  );
};
