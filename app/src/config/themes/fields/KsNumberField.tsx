import type { FieldTexts } from "./FieldFrame";
import styles from "./KsNumberField.module.css";
import { KsTextField } from "./KsTextField";
import { numberKeys, numberProblem, numberTyped, type NumberRule } from "./numberProblem";
import { useTypedText } from "./useTypedText";

interface Props extends FieldTexts, NumberRule {
  value: number | undefined;
  /** Undefined while the field is empty or wrong. A wrong one is marked, and keeps its form from being sent. */
  onChange: (value: number | undefined, isWrong: boolean) => void;
  onFocus?: () => void;
  /** People left the field, or pressed Enter: for a value that is applied right then, outside any form. */
  onDone?: () => void;
  /** Shows it as a code: 0x0006. */
  hex?: boolean;
  /** After the number: °C, min. */
  unit?: string | undefined;
  placeholder?: string | undefined;
  /** What is wrong with the number in combination with other fields. It prevents a KsForm from being sent. */
  problem?: string | undefined;
}

const hexText = (value: number) => `0x${value.toString(16).padStart(4, "0")}`;

/** Takes a decimal comma as well as a point. */
export function KsNumberField({
  value,
  onChange,
  onDone,
  error,
  hex = false,
  unit,
  problem,
  ...props
}: Props) {
  const { min, max, whole, needed, ...field } = props;
  const rule = { min, max, whole, needed };
  const problemOf = (text: string) => numberProblem(text, rule);
  const draft = useTypedText(
    value === undefined ? "" : hex ? hexText(value) : String(value),
    (text) => problemOf(text) ?? problem,
  );
  return (
    <KsTextField
      {...field}
      {...draft.control}
      onBlur={() => {
        draft.control.onBlur();
        onDone?.();
      }}
      onKeyDown={onDone && (({ key, currentTarget }) => key === "Enter" && currentTarget.blur())}
      dir="ltr"
      // In a settings card, short values get little room.
      size={8}
      inputMode={hex ? "text" : numberKeys(rule)}
      autoComplete="off"
      value={draft.text}
      error={draft.problem ?? error}
      suffix={unit && <bdi className={styles.unit}>{unit}</bdi>}
      onChange={(text) => {
        draft.type(text);
        const isWrong = problemOf(text) !== undefined;
        onChange(isWrong ? undefined : numberTyped(text, rule), isWrong);
      }}
    />
  );
}
