import type { Icon } from "@/config/themes";
import styles from "./AppRoundButton.module.css";

interface Props {
  icon: Icon;
  tooltip: string;
  /** Without it the button is dimmed, but not `disabled`: it must keep the focus during a command. */
  onTap?: (() => void) | undefined;
}

export const AppRoundButton = ({ icon: Glyph, tooltip, onTap }: Props) => (
  <button
    type="button"
    className={styles.button}
    title={tooltip}
    aria-label={tooltip}
    aria-disabled={!onTap}
    onClick={onTap}
  >
    <Glyph aria-hidden />
  </button>
);
