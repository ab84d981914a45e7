import type { CSSProperties } from "react";
import { tick } from "@/platform/haptics";
import styles from "./KsSwitch.module.css";

export interface SwitchProps {
  value: boolean;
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
    type="checkbox"
    id={id}
    role="switch"
    className={styles.switch}
    style={{ "--thumb": activeThumbColor, "--track": activeTrackColor } as CSSProperties}
    aria-checked={value}
    aria-label={semanticLabel}
    aria-labelledby={labelledBy}
    aria-describedby={describedBy}
    checked={value}
    disabled={!onChanged}
    onChange={(event) => {
      tick();
      onChanged?.(event.target.checked);
    }}
  />
);
