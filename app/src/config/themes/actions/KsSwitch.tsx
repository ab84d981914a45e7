import type { CSSProperties } from "react";
import { tick } from "@/platform/haptics";
import styles from "./KsSwitch.module.css";

export interface SwitchProps {
  /** Undefined while the state is unknown. People can then only turn it off, whichever it is. */
  value: boolean | undefined;
  /** Without it the switch is disabled. */
  onChanged?: ((value: boolean) => void) | undefined;
  activeThumbColor?: string | undefined;
  activeTrackColor?: string | undefined;
}

interface Props extends SwitchProps {
  semanticLabel?: string | undefined;
  id?: string;
  labelledBy?: string | undefined;
  describedBy?: string | undefined;
}

export const KsSwitch = ({
  value,
  onChanged,
  activeThumbColor,
  activeTrackColor,
  semanticLabel,
  id,
  labelledBy,
  describedBy,
}: Props) => (
  <input
    ref={(input) => {
      if (input) input.indeterminate = value === undefined;
    }}
    type="checkbox"
    id={id}
    role="switch"
    className={styles.switch}
    style={{ "--thumb": activeThumbColor, "--track": activeTrackColor } as CSSProperties}
    aria-checked={value ?? false}
    aria-label={semanticLabel}
    aria-labelledby={labelledBy}
    aria-describedby={describedBy}
    checked={value ?? false}
    disabled={!onChanged}
    onChange={() => {
      tick();
      onChanged?.(value === false);
    }}
  />
);
