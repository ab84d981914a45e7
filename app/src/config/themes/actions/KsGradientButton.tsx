import type { CSSProperties } from "react";
import { tick } from "@/platform/haptics";
import { isolated } from "../isolated";
import { KsSpinner } from "../loading/KsProgress";
import type { Icon } from "../surfaces/KsIconChip";
import styles from "./KsGradientButton.module.css";

interface Props {
  label: string;
  icon?: Icon | undefined;
  /** Without it the button is disabled. */
  onPressed?: (() => void) | undefined;
  /** A CSS gradient; `glow` is its first colour. */
  gradient?: string | undefined;
  glow?: string | undefined;
  /** Height in pixels. */
  height?: number;
  /** Shows a spinner and takes no taps. */
  busy?: boolean | undefined;
  type?: "button" | "submit";
  /** The id of the form that it submits from outside. */
  form?: string;
}

/** The main action of a page. As wide as the room it gets. */
export const KsGradientButton = ({
  label,
  icon: Icon,
  onPressed,
  gradient,
  glow,
  height = 52,
  busy = false,
  type = "button",
  form,
}: Props) => {
  const press = () => {
    if (busy) return;
    tick();
    onPressed?.();
  };
  return (
    <button
      type={busy ? "button" : type}
      form={form}
      className={styles.button}
      style={{ "--height": `${height}px`, "--gradient": gradient, "--glow": glow } as CSSProperties}
      disabled={!onPressed && !busy && type !== "submit"}
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
      onClick={press}
    >
      {busy ? <KsSpinner size={18} /> : Icon && <Icon className={styles.icon} />}
      <span className={styles.label}>{isolated(label)}</span>
    </button>
  );
};
