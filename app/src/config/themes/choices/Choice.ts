import type { Icon } from "../surfaces/KsIconChip";

/** One of the few things that tabs, segments or chips offer. */
export interface Choice<Value> {
  value: Value;
  label: string;
  icon?: Icon | undefined;
  /** How many items it stands for. */
  count?: number | undefined;
  /** What a screen reader says of a chip, in place of its label and count. */
  spoken?: string | undefined;
  /** Any CSS colour, for when it is chosen. */
  color?: string | undefined;
  disabled?: boolean | undefined;
}

export interface OneOf<Value> {
  /** What is chosen here, for screen readers. */
  label: string;
  options: readonly Choice<Value>[];
  value: NoInfer<Value> | undefined;
  onChange: (value: NoInfer<Value>) => void;
}
