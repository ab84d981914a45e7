import { useId } from "react";
import MoreIcon from "~icons/material-symbols/add-rounded";
import LessIcon from "~icons/material-symbols/remove-rounded";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import { numberText } from "@/utils/format";
import { KsIconButton } from "../actions/KsIconButton";
import styles from "./KsStepper.module.css";
import { useHeldSteps } from "./useHeldSteps";

interface Props {
  label: string;
  value: number;
  onChange: (value: number) => void;
  min?: number | undefined;
  max?: number | undefined;
  step?: number | undefined;
  /** What its two buttons are called, where several steppers stand together. */
  less?: string;
  more?: string;
  disabled?: boolean | undefined;
}

/** A number that is changed a step at a time, or quickly while a button is held. */
export function KsStepper({ label, value, onChange, disabled, ...rule }: Props) {
  const { min = -Infinity, max = Infinity, step = 1 } = rule;
  const id = useId();
  const move = (steps: number) => {
    // Removes the rounding error, as in 0.1 + 0.2.
    const next = Math.min(max, Math.max(min, Number((value + steps * step).toFixed(10))));
    if (disabled || next === value) return;
    tick();
    onChange(next);
  };
  const holding = useHeldSteps(move);
  const button = (way: 1 | -1, atEnd: boolean) => ({
    size: 22,
    disabled,
    // Not disabled at its end: it would lose the focus under people's fingers.
    "aria-disabled": atEnd || undefined,
    ...holding(way),
  });
  return (
    <fieldset className={styles.stepper} aria-labelledby={id}>
      <span id={id} className={styles.label}>
        {label}
      </span>
      <span className={styles.control} data-disabled={disabled || undefined}>
        <KsIconButton icon={LessIcon} label={rule.less ?? S.a11yDecrease} {...button(-1, value <= min)} />
        <output className={styles.value} dir="auto">
          {numberText(value)}
        </output>
        <KsIconButton icon={MoreIcon} label={rule.more ?? S.a11yIncrease} {...button(1, value >= max)} />
      </span>
    </fieldset>
  );
}
